using Brevant.Net;

/// <summary>The flag over the goal of a quest.</summary>
public class UI3DMapQuestBalloon : UI3DMapDestinationBalloon
{
    public new const string AssetPath = "UI3D/UI3DMapQuestBalloon";

    UIMapQuestCategoryIcon m_Icon;

    /// <summary>Shows what the quest is about. How hard it is was said by its sign and its card.</summary>
    public void ChangeIconImage(Quest quest) => m_Icon.Setup((int)quest.Category);
}
