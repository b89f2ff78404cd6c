/*
 * Declares two sets of event keys and no behaviour. Several names stand in both `DispatchEvent`
 * and `Event`, but their numbers differ, so a value of one must be translated to the other by name
 * and not by a cast.
 */
namespace Brevant.EventOperations;

public class FixedDispatch
{
    public enum DispatchEvent
    {
        PlayScriptEnd = 0,
        ShootingTimerPause = 1,
        ShootingTimerResume = 2,
        HomeJump = 3,
        FinishMoveTalk = 4,
        MoveLimit = 5,
        MapCameraEnable = 6,
        EndComplete = 7,
        ClearColorBlack = 8,
        WorldExplanationEnable = 9,
        DestinationModelChange = 10,
        DisableMoveInput = 11,
        HomeUISwitch = 12,
        HomeUIInitialize = 13,
        StopShootingAfterBgm = 14,
        MessageEvent = 15,
    }

    /// <summary>
    /// `EndComplete` is 2 here and 7 in `DispatchEvent`: casting `DispatchEvent.EndComplete` to
    /// this type would give `ShootingTimerPause`, which is 7 here.
    /// </summary>
    public enum Event
    {
        SequenceStart_StartFadeOut = 0,
        OpeningEndFadeOut = 1,
        EndComplete = 2,
        MapStateStoryArrival_Move = 3,
        MapStatePlayScript_End = 4,
        ShowStoryMapFirst_On = 5,
        ShowScriptFirst_On = 6,
        ShootingTimerPause = 7,
        ShootingTimerResume = 8,
        MapCameraEnable = 9,
        EnableGyroClearCheck = 10,
        ResetMapFirst = 11,
        MapStateStory_HomeJump = 12,
        FinishMoveTalk = 13,
        MoveLimit = 14,
        RequestTutorialDividedFlagUp = 15,
        MapClearColorBlack = 16,
        WorldExplanationEnable = 17,
        DestinationModelChange = 18,
        DisableMoveInput = 19,
        HomeUISwitch = 20,
        HomeUIInitialize = 21,
        StopShootingAfterBgm = 22,
        MessageEvent = 23,
    }
}
