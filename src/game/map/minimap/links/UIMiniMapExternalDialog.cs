namespace Brevant;

/// <summary>The dialog at one of the player's own places on the map.</summary>
public class UIMiniMapExternalDialog : MiniMapPlaceDialog<UIMiniMapExternalDialog.Param>
{
    public const string AssetPath = "UI/UIMiniMapExternalDialog";

    public class Param : MiniMapPlaceParam
    {
        public string ExternalName = "";
    }

    Text m_Description;

    protected override void Fill() => m_Description.Value = m_Param.ExternalName;
}
