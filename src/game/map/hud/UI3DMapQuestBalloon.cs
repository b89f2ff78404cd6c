using Brevant.Net;

/// <summary>The sign of a quest over what it asks for.</summary>
public class UI3DMapQuestBalloon : UI3DMapDestinationBalloon
{
    public new const string AssetPath = "UI3D/UI3DMapQuestBalloon";

    UIMapQuestCategoryIcon m_Icon;

    public void ChangeIconImage(Quest quest) => m_Icon.Setup((int)quest.Category);
}
