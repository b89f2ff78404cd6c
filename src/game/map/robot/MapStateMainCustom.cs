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
