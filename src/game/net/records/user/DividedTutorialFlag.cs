/*
 * Numbers the tutorial steps whose completion User keeps as bits of one long, where
 * IsEndDividedTutorial tests the bit at the value minus 1.
 */
namespace Brevant.Net;

public enum DividedTutorialFlag
{
    /// <summary>
    /// LiveView has mask 1, and StartFishingEpisode, 3, has mask 4. Values must stay within 1 to
    /// 64: C# takes a long's shift count modulo 64, so 65 would share LiveView's bit.
    /// </summary>
    LiveView = 1, EnterMyRoom = 2, StartFishingEpisode = 3, OutOfStamina = 4, OpenMyRoom = 5, OpenLive = 6, FirstWatchedLive = 7,
    ClearEpisodeChapter1 = 8, FlickYell = 9, DisplayWorldView = 10, HowToUseGiftItem = 11, ConsumeHalfStamina = 12,
    Consume70PercentOfStamina = 13, StartQuest = 14, UseTutorialRecoveryItem = 15, MysteryQuest = 16, StoneBoardDelivery = 17,
    PlayRadio = 18, FirstDamage = 19, FirstBoss = 20, FirstFishing = 21, ReadNearFirstStation = 22, FirstController = 23,
    WaterSinkDirty = 24, HighLandDirty = 25, IsOpenedRealJumpTips = 26, IsClearedQuest = 27, IsFirstNearestQuest = 28,
    IsOpenedLocalQuestTips = 29, IsShowedFishTutorial = 30, StartEpisodeConsumingStamina = 31, CanNotGoAnymoreOnWater = 32,
    CanNotGoAnymoreAtHighAltitude = 33, CanUseRadio = 34, FirstUseHeliport = 35, ClearEpisode1 = 36,
    IsSetDestinationAfterQuestTutorial = 37, OrbQuestTouchAltar = 38, ClearEpisode4 = 39, FirstShowLiveList = 40,
}
