using Brevant.Net;

/// <summary>The flag over the goal of a quest.</summary>
public class UI3DMapQuestBalloon : UI3DMapDestinationBalloon
{
    public new const string AssetPath = "UI3D/UI3DMapQuestBalloon";

    UIMapQuestCategoryIcon m_Icon;

    public void ChangeIconImage(Quest quest) => m_Icon.Setup((int)quest.Category);
}
