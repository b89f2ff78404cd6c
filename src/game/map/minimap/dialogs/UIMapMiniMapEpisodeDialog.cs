/*
 * Shows the name and clear condition of a story episode, with up to three targets: a gift, a
 * performer and a boss. Fill, which the base class calls while the dialog opens, checks for each
 * kind in turn and hands what it finds to Add, which copies a text row and an icon for it.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Tells what the story asks for at the place where it goes on.</summary>
public class UIMapMiniMapEpisodeDialog : MiniMapPlaceDialog<UIMapMiniMapEpisodeDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapEpisodeDialog";

    public class Param : MiniMapPlaceParam
    {
        public MainEpisode MainEpisode;
        public bool TakesTicket;
    }

    Text m_StoryName;
    Text m_Condition;

    /// <summary>Stands where the button would be: how the robot comes there.</summary>
    Text m_Going;
    SceneObject m_MissionRoot;
    UIMapEpisodeDetailMissionItem m_OriginalMission;
    SceneObject m_MissionIconRoot;
    UIMiniMapCollectListItem m_OriginalMissionsIcons;

    protected override void Fill()
    {
        var episode = m_Param.MainEpisode;
        m_StoryName.Value = episode.Name;
        m_Condition.Value = episode.ClearConditionText;
        if (m_Param.TakesTicket)
            m_Going.Value = "急行のきっぷで";
        // Just the first gift is shown; an empty or null list doesn't match the pattern and adds
        // nothing.
        if (episode.CollectGiftItemSetList is [var gift, ..])
            Add(new() { CollectItemSet = gift }, new() { CollectItemSet = gift });
        // For a boss the performer's id is in `PellomaId`, otherwise in the id of the guided
        // object. If that belongs to no performer, the lookup below finds null and no row is
        // added.
        var waiting =
            episode.DestinationGuideObjectType == GuideObjectType.Boss
                ? episode.PellomaId
                : episode.DestinationGuideObjectId;
        if (MasterDataManager.I.FindPelloma(waiting) is { } performer)
            Add(new() { PellomaName = performer.ShortName }, new() { PellomaId = waiting });
        if (episode.Enemies is [var boss, ..])
            Add(new() { Boss = boss }, new() { Boss = boss });
    }

    /// <summary>
    /// Both parameters must describe the same target, so that the rows and the icons stay in step.
    /// </summary>
    void Add(UIMapEpisodeDetailMissionItem.Param mission, UIMiniMapCollectListItem.Param icon)
    {
        m_OriginalMission.Copy(m_MissionRoot).Setup(mission);
        m_OriginalMissionsIcons.Copy(m_MissionIconRoot).Setup(icon);
    }
}
