namespace Brevant;

/// <summary>Asks whether the robot shall go to a place.</summary>
public class UIMapMiniMapSetDestinationDialog : MiniMapPlaceDialog<UIMapMiniMapSetDestinationDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapSetDestinationDialog";

    public class Param : MiniMapPlaceParam;

    Text m_Title;

    protected override void Fill() =>
        m_Title.Value = MessageDataManager.I.GetMessage(MessageId.MapData.DestinationChangeConfirm);
}
