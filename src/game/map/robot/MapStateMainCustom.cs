/*
 * Gives the garage, a sub-state of the main state, its two sets of events and the Param with what
 * it works on, and adds no behaviour of its own to MapSubState.
 */
using Brevant;

public class MapStateMainCustom : MapSubState<MapStateMain>
{
    public enum Event
    {
        CustomFocus = 0,
        CustomUnFocus = 1,
        EndCustomZoom = 2,
        StartCustomZoom = 3,
        OpenPatternList = 4,
        ClosePatternList = 5,
    }

    /// What the garage needs; the robot's owner fills in what it knows of the robot.
    public class Param
    {
        public IMapUIStacker? MapUIStacker;
        public IMapUICreator? MapUICreator;
        public MapCharacter? TargetChara;
        public Camera? MainCamera;
        public bool IsSinking;
        public MapPlayerSinkInfo? SinkInfo;
        public PlayerElevationInfo? ElevationInfo;
        public Action? OnSuccessEquipment,
            OnCloseComplete;
        public IRoboUsedItem[]? UsedItems;
        public RoboController? RoboController;
    }

    /// <summary>
    /// Both enums count from 0, so CustomFocus and AddUserCharacterListener have the same number
    /// and only the enum type tells them apart.
    /// </summary>
    public enum ReceiveEvent
    {
        AddUserCharacterListener = 0,
        RemoveUserCharacterListener = 1,
        ChangeUserCharacter = 2,
        ChangeTextureType = 3,
        ChangeEquipment = 4,
        ChangeColor = 5,
        SetColor = 6,
        ResetColors = 7,
    }
}
