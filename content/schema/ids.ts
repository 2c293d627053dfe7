import type { ResidentTag } from '../cast';

/**
 * The ids by which code names entries of seven tables: `COP_DB_ID.kb_close_lottery` is "b_close_lottery".
 * Each list is the one source of its ids; tables, types and enumerations all follow from it.
 */

type Words<Text extends string, Found = never> = Text extends `${infer Word} ${infer Rest}`
  ? Words<Rest, Found | Word>
  : Found | Text;

type WordsOfLines<Text extends string, Found = never> = Text extends `${infer Line}\n${infer Rest}`
  ? WordsOfLines<Rest, Found | Words<Line>>
  : Found | Words<Text>;

function words<const Text extends string>(text: Text): readonly WordsOfLines<Text>[] {
  return text.split(/\s+/) as WordsOfLines<Text>[];
}

/** Names each id "k" + id, in the given order. */
function enumerate<Id extends string>(ids: readonly Id[]) {
  return Object.fromEntries(ids.map((id) => [`k${id}`, id])) as { readonly [K in Id as `k${K}`]: K };
}

/** Keys of the remote configuration. */
export const COP_IDS =
  words(`some_function ad_video_ratios ad_video_cds ad_insert_ratios ad_banner_ratios ad_embed_ratios ad_int_cd_group
b_int_banner_mute banner_open_gap banner_user_closed_valid_gap b_open_statics_item native_insert_mode
b_show_add_to_desk_dialog b_advanced_setting ad_flag_style b_native_banner_button b_show_cat b_share
b_special_show_bottom b_special_revert_delay_time b_special_revert_ratio b_special_revert_cd
b_special_revert_wait_time b_driving_douyin_switch b_not_add_money_douyin b_close_security_guard b_can_open_debug
b_xiaomi b_ban_tianxuan b_ban_upload_cloud b_headline_strict_ad b_ad_check_mode b_ad_check_mode_cd
jump_other_game_switchs b_fallow_show_arrow b_fallow_enable pop_review_ratio jump_other_game_banner
b_open_game_box_button b_open_welfare_button b_welfare b_advanced_settting kefu_text b_more_game alert_weights
alert_cds alert_orders b_native_banner_button_switchs click_speed inerticial_click_ratio inerticial_click_cd
inerticial_click_first_interval nativeBannerScale bPlayerGroupChat int_TakeGarbage int_GarbageCan
bShowRecordFeedBack bUseNormalizetionOnlys view_ads_mode gridAdRadios gridAdCd_hotGame b_not_open_challenge
b_close_lottery b_loyalty_not_use_turn b_douyin_zhitou_ad trial_tip_dis trial_tip_cd trial_tip_count b_alpha_test
b_open_sign`);

/** Frame animations. */
export const ANIM_NODE_IDS =
  words(`131_shubiao_dianji 156_button_01 156_button_02 156_change_all 156_head01 156_head02 156_head03 156_head04 156_head05
156_head06 156_head07 156_head08 156_head09 156_head10 156_head11 156_speedline 164_skill_as 164_skill_dgl
164_skill_yw 164_twys_skill 164_zi_twys 164_zi_zmyf 168_arrow01 168_ddz_fj 168_ddz_ld 168_ddz_sz 168_ddz_wz
168_ddz_zd 168_fightnote_01 168_fightnote_02 168_fightsmoke01 168_fire 168_firetrail_01 168_firetrail_02
168_firetrail_03 168_firetrail_04 168_ui_head 168_ui_mhs 168_newstar_01 168_noise 168_portal_01 168_portal_02
168_radar 168_radarring_01 168_ray_01 168_ray_02 168_ray_03 168_ray_04 168_ray_05 168_light_rain 168_rian
168_ribbon_01 168_ribbon_02 168_role_star 168_sawdust_01 168_darksmoke01 168_smoke01 168_smoke02 168_smoke03
168_smoke04 168_snow01 168_snow02 168_speed 168_speedline_01 168_star_01 168_stun 168_waterparticle 168_waterring_01
168_waterring_01_once 168_waterring_02 168_waterring_03 168_waterwave01 water 168_wave01 168_yezi_01 168_yezi_02
168_yezi_03 168_yezi_04 168_yezi_05 168_yezi_06 168_yezi_07 518_pingmu 518_pingmu2 518_yanjing 81_gift_lh bark
barkRvert crow noise streak`);

/** Skeletons. */
export const SPINE_IDS =
  words(`anmoshou_black anmoshou anmo_bq banche bangzi baoan bahuoguan bingpi_shang bingpi_xia bi bocui bq_baofu bq_xinqing
bz_dsb bz_sjb bz_xrb bz_xlb ceramics chefu chongzi citie cj_feng conghua danke danpi diaoyu ditan father furnace gou
gou_gray hubing huotuichang jiliu jindan jingyou jiqi jiqi02 jiqi03 jiuhuche leida lihe lock longzhou manghe mao
mao_tree_01 mao_tree_02 mother nongzuowu npc01 npc02 npc03 npc04 npc05 npc06 npc07 npc08 npc09 npc10 npc11 npc12
npc13 npc14 npc15 npc16 npc17 npc18 npc19 npc20 npc_01 npc_01_thief npc_02 npc_02_thief npc_03 npc_03_thief npc_04
npc_04_thief npc_05 npc_05_thief npc_06 npc_06_thief npc_07 npc_08 npc_09 npc_10 npc_11 npc_12 npc_13 npc_14 npc_15
npc_16 npc_17 npc_18 npc_19 npc_20 npc_21 npc_22 npc_23 npc_24 npc_25 npc_26 npc_27 npc_28 npc_29 npc_30 npc_31
npc_32 npc_33 npc_34 npc_35 npc_36 npc_37 npc_38 npc_39 npc_40 npc_41 npc_42 npc_43 npc_44 npc_45 npc_46 npc_47
npc_48 npc_49 npc_50 npc_51 nvzhu01 nvzhu02 nvzhu03 nvzhu04 partner_01 pifeng pinghengche02_01 pinghengche02_02
pinghengche_01 pinghengche_02 qipao ranfashi rousong sanlunche saw shaozi shengcai shuazi sister suishi touzi tuiche
ui_loading xiangcai xingshouyingdao yanjing yingwu zaiju zhanglang zhujue_banjia zhujue_banyun zhujue_biaoqing
zhujue zhujue_futou zhujue_lifa zhujue_maozi`);

/** Particle effects. */
const PARTICLE_IDS = words(`164_star_once_01_1 168_star_once_01`);

/** Parts of the city, and its rooms. */
const AREA_IDS = words(`AreaPark AreaRiver AreaCity AreaPub AreaClinic AreaAuction AreaContainer AreaHouse`);

/** Named points of the map. */
export const PATH_POINT_IDS =
  words(`role posClinicDoor posAuctionDoor posHouseDoor posContainerDoor posPubDoor BuildingClinic BuildingLottery
BuildingSupermarket BuildingPub BuildingBank BuildingAuction BuildingRiverApartment BuildingContainer
BuildingWarehouse hidePos1 hidePos2 hidePos3 hidePos4 hidePos5 posZhaoDeYi1 posTask1 posTask2 posTask3 posTask4
posTask5 posTask6 posTask7 posTask8 posTask9 posTask10 posTask11 posZhaoDeYi2 posJiangNan1 posQiYiShen1 posJiangNan2
poscaipiao posdushi posHeBian1 posZhenSuo1 posjiuguan posPark posMarket poshepan posZhaoDeYi3 posTingGongZi1
posJiaYiFang1 NPCWuChuMan1 NPCHunHun1 NPCZhaoDeYi4 NPCXiaoPengYou1 NPCLaoNaiNai1 NPCHeiMao1 posTask12 NPCHeiMao
NPCManagerWang NPCQiShiYu TiaoJiuZuo posTest5 NPCJiangNan PerformJiuGuan1 PerformJiuGuan2 PerformJiuGuan3
PerformJiuGuan4 posXiShouTai PerformCiShanHui1 PerformCiShanHui2 PerformCiShanHui3 PerformCiShanHui4
PerformCiShanHui5 PerformCiShanHui6 PerformCiShanHui7 PerformCiShanHui8 PerformCiShanHui9 PerformDaJia1
PerformDaJia2 PerformDaJia3 PerformDaJia4 posTask13 PerformDaJia6 PerformDaJia7 PerformDaJia8 PerformDaJia9
PerformFighting1 PerformFighting2 PerformFighting3 PerformFighting4 PerformCiShanHui10 PerformCiShanHui11
PerformCiShanHui12 PerformCiShanHui13 PerformCiShanHui14 NPCHunHun2 NPCZhaoDeYi5`);

/**
 * New points belong here. So far they are those of scenes, of the rounds of passers-by, guests and cars, and the middles
 * of the lights before doors.
 */
export const ROUND_POINT_IDS =
  words(`posHelper walkNorth1 walkNorth2 walkNorth3 walkMiddle1 walkMiddle2 walkMiddle3 walkSouth1 walkSouth2 walkSouth3
driveNorth1 driveNorth2 driveNorth3 driveNorth4 driveSouth1 driveSouth2 driveSouth3 driveSouth4 guestPub1 guestPub2
guestClinic1 guestClinic2 scenePub1 scenePub2 scenePub3 sceneSoup1 sceneSoup2 sceneSoup3 sceneSoup4 sceneSoup5
sceneQuay1 sceneQuay2 sceneQuay3 sceneQuay4 sceneQuay5 sceneQuay6 sceneQuay7 sceneQuay8 sceneQuay9 ferryPlank ferryLanding sceneFarewell1 sceneFarewell2 sceneFarewell3 sceneFarewell4 sceneFarewell5 sceneFarewell6 hidePos6 hidePos7 hidePos8 hidePos9 hidePos10 hidePos11 hidePos12 hidePos13
hidePos14 pierUpper pierMiddle pierDown BuildingPavilion BuildingFerry Bed1 Bed2 CaoChangJiaoHu CaoChangJiaoHu1 intoPub outOfPub intoClinic outOfClinic intoContainer outOfContainer intoAuction
outOfAuction outOfHouse`);

/** Rewarded videos. */
export const VIDEO_AD_IDS =
  words(`video_restart_today video_delay_repayment video_add_speed_in_town video_umbrella_buff video_chorus_re_show
video_refresh_stone video_stone_cut_free video_sell_stone_double video_free_lottery video_lottery_double
video_free_refresh_lottery video_free_evil_eye video_better_flashlight video_free_refresh_container
video_ad_event_drink video_ad_event_shake_ball video_ad_event_lottery video_lottery_shake_ball`);

/** Screens that may carry an insert and a banner; many belong to features that come later. */
export const AD_VIEW_NAMES =
  words(`vGameScene vAchievementSystemDialog vAdDeliverySpeedDialog vAdIncreaseWeight vAdRecruitDialog vAdTownSpeedDialog
vAdTrialDialog vAdUmbrellaDialog vAgeTipDialog vAIChessDialog vAlphaTestGiftDialog vAntiqueAskDialog
vAntiqueRepairDialog vAntiqueRepairFailDialog vAntiqueRepairSelectDialog vAntiqueRepairSucDialog vAntiqueRuleDialog
vAntiqueSelectDialog vBackgroundStroyDialog vBagDetailDialog vBagDialog vBankAccountUnlockedDialog
vBankDepositDialog vBankServiceSelectDialog vBankWithDrawDialog vBathhouseSelectDialog vBlackScreenDialog
vBookInfoDialog vBreakfastChangePriceDialog vBreakfastOverDialog vBreakfastSelectFoodDialog vBreakfastStandDialog
vBugReportDialog vBulletinBoard vBulletinBoardPlayerAdvice vBuySuccessfulDialog vBycleDialog vChanelWelfareDialog
vChatDialog vChessDialog vChessFightDialog vChessFightPreDialog vChessWinDialog vChineseChessDialog
vChineseSettlementDialog vChorusGameDialog vChorusResultDialog vClothDialog vCloudStorageSelectDialog
vContainerDialog vContractorLongTermStartDialog vContractorStartDialog vCureDialog vCurrencyLoadingDialog
vDebugLotteryInfoDialog vDebugPickerDialog vDidimap vDiDiMapDialog vDiDiOverDialog vDigTreasureChooseDialog
vDiversionDialog vDiversionOverDialog vDiversionStartDialog vDouDiZhuHopelessDialog vDouDizhuWarOrderDialog
vEndingDialog vEngineeringLongTermDialog vEngineeringLongTermResultDialog vEngineeringLongTermSelectDialog
vEngineeringMoveBrickDialog vEngineeringMoveBrickResultDialog vEnvelopeDialog vExpressEquipmentDetailDialog
vExpressExpainDialog vExpressGameDialog vExpressInfosDialog vExpressLevelInfoDialog vExpressLevelUpDialog
vExpressManageDialog vExpressMessageDialog vExpressNoticeDialog vExpressOptionDialog vExpressOverDialog
vExpressScannerDialog vExpressSendDialog vExpressStaffChangeJobDialog vExpressStaffChangeWagesDialog
vExpressStaffLevelUpDialog vExpressStaffSkillDetailDialog vExpressStaffSkillPreviewDialog vExpressStaffTrainDialog
vExpressStaffTrainFailDialog vExpressStaffTrainSucDialog vExpressStartDialog vExpressSuperStaffDialog vFindMeDialog
vFirstStallGiveDialog vFishChanllengeOverDialog vFishIllustrateDialog vFishSuccessfulDialog vFlappyBirdGameDialog
vFlappyBirdGameEndDialog vFollowDialog vFurnitureSellDialog vGameBulkSortingGuideDialog vGameMoveBrickGuideDialog
vGarbageGotItemDialog vGarbageSaleDialog vGeneralShopDialog vGetBreakfastCarDialog vGetBuffDialog vGetCatItemDialog
vGetDigTreasureItemDialog vGetItem10Dialog vGetItemDialog vGetTreasureItem10Dialog vGetTreasureItemDialog
vGetTurntableItem10Dialog vGetTurntableItemDialog vGoBangDialog vGoodsOverdueDialog vGotItemDialog
vHaircutPaperDialog vHaircutSecurityCaptainDiaryDialog vHaircutSelectDialog vHaircutTonyLearnedDialog vHairDyeDialog
vHairDyeMakeDialog vHairDyeMakeOverDialog vHotelSelectDialog vHouseBrowsingDialog vHouseBuyAccountFlowDialog
vHouseBuyChooseDialog vHouseBuyContractDialog vHouseBuyLotteryDialog vHouseBuyLotteryResultDialog
vHouseBuyPayModeDialog vHouseBuyTypeDialog vHouseDecorationDialog vHouseMovingDialog vHouseMovingLoadingDialog
vHouseMovingOverDialog vHouseSellDialog vInertialClickDialog vInertialRewardDialog vLightEventDialog
vLightEventHotelDialog vLightEventParkDialog vLightEventRentDialog vLottery2Dialog vLottery3Dialog
vLottery3ProbabilityDialog vLottery3SettlementDialog vLotteryDialog vLotteryShakeBallDialog
vLotteryShakeBallResultDialog vLoveBlankDescDialog vLoversQuarrelDialog vLoyaltyConfirmDialog vLoyaltyDialog
vLoyaltyLoginDialog vLoyaltySellDialog vMakeFoodDialog vMaterialSelectDialog vMaterialSteelBuyDialog
vMaterialSteelExplainDialog vMaterialSteelLoadingDialog vMaterialSteelMessageDialog vMaterialSteelOverDialog
vMaterialSteelWorkshopDialog vMaterialTileExplainDialog vMaterialTileOverDialog vMaterialTileWorkshopDialog
vMaterialWoodExplainDialog vMaterialWoodOverDialog vMaterialWoodSelectDialog vMaterialWoodWorkshopDialog
vMemory1Dialog vMobileDialog vMoveBrickGameDialogV2 vMoveBrickOverDialog vMoveBrickStartDialog vMusselBuyDialog
vMusselComposeDialog vMusselGotItemDialog vMusselMakeDialog vMusselMakeResultDialog vMusselOpenDialog
vMusselOpenImmediatelyDialog vMusselSellDialog vNpcDebutDialog vNumberBoardDialog vPackageCheckDialog
vPetAnniversaryChooseDialog vPetFosterDialog vPetUpgradeDialog vPhoneBillDialog vPhoneDialog vPlayerGroupDialog
vPreviewGameBoxDialog vPromptDialog vPromptInputConfirmDialog vRecordEncryptShowDialog vRecordShowDialog
vRecruitDialog vRentCarDialog vRentDialog vRentingHouseDialog vRestaurantDate2Dialog vRestaurantDate3Dialog
vRestaurantDate4Dialog vRestaurantDateDialog vSalvageDialog vSalvageSellDialog vSeaFoodSupermarketDialog
vSeaFoodSupermarketQuotationsDialog vSeriesTaskReceiveDialog vSettingDialog vShareDialog vShopFurnitureDialog
vSign7Dialog vSmallMapDialog vSoulChooseDialog vStallDialog vStallLoadingDialog vStallOnlineDialog
vStallOnlinePriceDialog vStallOnlineRentOverDialog vStallSellDialog vStallUpgradeDialog vStoneBuyDialog
vStoneCutDialog vStoneRewardDialog vStoryDialog vSubwayCheckDialog vSubwayCheckPreDialog vSubwayNoticeDialog
vSubwayOverDialog vSubwayRewardDialog vSubwayScanDialog vSuperMarketDialog vSupermarketSelectAmountDialog
vSupermarketSellDialog vTaobaoDialog vTaskDialog vTestContractorDialog vTestContractorResultDialog
vTestPaperDeliveryDialog vTestPaperDialog vTestPaperExpressDialog vTestResultDialog vTiktokGroupSelectDialog
vTitleDialog vTreasureAuctionDialog vTreasureAuctionSelectDialog vTreasureIdentifyDialog vTreasureOver1Dialog
vTreasureOver2Dialog vTreasureOver3Dialog vTreasureSellDialog vTurntableDialog vUpdateNoticeDialog
vVehicleUpgradeDialog vWarOrderAutoTakeDialog vWarOrderDialog vWarOrderPreviewDialog vWarorderShopDialog
vWelfareDialog vBlackDescDialog vFourGridDialog vLifeStageDialog vLightEventContainerDialog vLightEventHouseDialog
vLotterySelectDialog vLoveBookDetailDialog vLoveBookDialog vMemory2Dialog vOpenEyesDialog vQuarrelDialog
vContainerResultDialog vMemoryNormalDialog vPackageCheckResultDialog vSuperMarketDialogOld
vPackageCheckExplainDialog vTaskNewGetDialog vAdLuckyEvent1Dialog vBeggarSellDialog vAdLuckyEvent2Dialog
vAdLuckyEvent3Dialog`);

export type CopId = (typeof COP_IDS)[number];
export type AnimNodeId = (typeof ANIM_NODE_IDS)[number];
export type SpineId = (typeof SPINE_IDS)[number];
export type ParticleId = (typeof PARTICLE_IDS)[number];
/** named places, and those beside everybody whom one can meet, by their tag */
export type AreaId = (typeof AREA_IDS)[number];
export type PlaceId = (typeof PATH_POINT_IDS)[number] | (typeof ROUND_POINT_IDS)[number];
export type PathPointId = PlaceId | ResidentTag;
export type AdViewName = (typeof AD_VIEW_NAMES)[number];
export type AdEventId =
  | (typeof VIDEO_AD_IDS)[number]
  | 'int_TakeGarbage'
  | 'int_GarbageCan'
  | 'int_vHubScene'
  | `int_${AdViewName}`
  | `banner_${AdViewName}`;

const [firstView, ...otherViews] = AD_VIEW_NAMES;

/** Inserts of the screens; the hub follows the game scene and is the only one without a banner. */
export const VIEW_INSERT_IDS: readonly AdEventId[] = [
  `int_${firstView}`,
  'int_vHubScene',
  ...otherViews.map((name) => `int_${name}` as const),
];

export const BANNER_IDS: readonly AdEventId[] = AD_VIEW_NAMES.map((name) => `banner_${name}` as const);

export const AD_EVENT_IDS: readonly AdEventId[] = [
  ...VIDEO_AD_IDS,
  'int_TakeGarbage',
  'int_GarbageCan',
  ...VIEW_INSERT_IDS,
  ...BANNER_IDS,
];

/** Reasons of item changes are plain numbers. */
export const ITEM_REASON_IDS: readonly `${number}`[] = Array.from(
  { length: 350 },
  (_, index) => `${index + 1}` as const,
);

export const COP_DB_ID = enumerate(COP_IDS);
export const ANIM_NODE_DB_ID = enumerate(ANIM_NODE_IDS);
export const SPINE_DB_ID = enumerate(SPINE_IDS);
export const PARTICLE_DB_ID = enumerate(PARTICLE_IDS);
export const AD_EVENT_DB_ID = enumerate(AD_EVENT_IDS);
export const ITEM_REASON_DB_ID = enumerate(ITEM_REASON_IDS);
export const PATH_POINT_DB_ID = enumerate(PATH_POINT_IDS);
