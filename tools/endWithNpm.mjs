// Ends this process once the npm that started it is gone: a signal for npm ends the shell between them, no further.
if (process.env.npm_lifecycle_event) {
  const { ppid } = process;
  setInterval(() => process.ppid === ppid || process.kill(process.pid, 'SIGTERM'), 500).unref();
}
