/*
 * Writes the number and name of a side story into the dialog when the base class calls Fill, so
 * that number 7 reads `#7`.
 */
namespace Brevant;

/// <summary>The place of a performer's side story.</summary>
public class UIMapMiniMapSideEpisodeDialog : MiniMapPlaceDialog<UIMapMiniMapSideEpisodeDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapSideEpisodeDialog";

    public class Param : MiniMapPlaceParam
    {
        public string Name = "";
        public int No;
    }

    Text m_No;
    Text m_StoryName;

    protected override void Fill()
    {
        m_No.Value = $"#{m_Param.No}";
        m_StoryName.Value = m_Param.Name;
    }
}
