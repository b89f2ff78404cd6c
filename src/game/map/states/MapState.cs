public class MapState
{
    public enum Transition
    {
        Main = 0,
        ShootingOpeningGyro = 1,
        ShootingOpeningGyroBoss = 2,
        ShootingOpeningGyroContinuous = 3,
        ShootingOpeningStory = 4,
        Shooting = 5,
        ShootingResult = 6,
        ShootingResultLimBoss = 7,
        ShootingRestore = 8,
        ShootingEventClear = 9,
        ShootingFinish = 10,
        Transportation = 11,
        Letter = 12,
        Destination = 13,
        RegionChange = 14,
        StorySelect = 15,
        StoryClear = 16,
        StoryResult = 17,
        StoryArrival = 18,
        SignboardArrival = 19,
        InformationSpotArrival = 20,
        GoBreakLegRescue = 21,
    }

    public enum BaseEvent
    {
        OnChanged = 0,
        HideUI = 1,
        UnFocus = 2,
        ShowUI = 3,
        PauseCamera = 4,
    }
}
