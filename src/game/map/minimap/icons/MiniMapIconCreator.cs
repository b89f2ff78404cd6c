/*
 * Turns the parameters of an icon into the icon itself. Create picks a template by kind, and for
 * stories and quests also by what the parameters carry, copies it below the given root, and sets
 * up the copy, not the template.
 */
using Brevant;
using Brevant.Net;
using IconType = MiniMapIconManager.IconType;

/// <summary>Has a sleeping icon of each kind, and makes those that show.</summary>
public class MiniMapIconCreator : Component
{
    public enum Event
    {
        /// <summary>With the `MapMiniMapIconQuest`, which waits for its appearance.</summary>
        AddNewQuestIcon = 0,
    }

    MapMiniMapPlayerIcon m_PlayerIconRef;
    MapMiniMapIconCommon m_RealIconRef;
    MapMiniMapIconCommon m_ExternalIconRef;
    MapMiniMapIconLimitedDungeon m_LimitedDungeonIconRef;
    MapMiniMapIconMainEpisode m_MainStoryIconRef;
    MapMiniMapIconCommon m_SideStoryIconRef;
    MapMiniMapIconCity m_CityIconRef;
    MapMiniMapIconCommon m_PostIconRef;
    MapMiniMapIconQuest m_QuestIconRef;
    MapMiniMapIconCommon m_HeliportIconRef;

    public MapMiniMapIconCommon Create(MiniMapIconManager.MiniMapIconParam param, SceneObject root, MiniMapView view)
    {
        // A Quest kind with plain parameters, such as the signboard goal of the main story, takes
        // the main story icon, because MapMiniMapIconQuest.Setup casts to QuestIconParam. Kinds
        // without a case of their own, External among them, fall to the external icon.
        var template = param.IconType switch
        {
            IconType.Player => m_PlayerIconRef,
            IconType.Real => m_RealIconRef,
            IconType.Event => m_LimitedDungeonIconRef,
            IconType.City => m_CityIconRef,
            IconType.Post => m_PostIconRef,
            IconType.Heliport => m_HeliportIconRef,
            IconType.Story => param.Data is SideEpisode ? m_SideStoryIconRef : m_MainStoryIconRef,
            IconType.Quest => param is MiniMapIconManager.QuestIconParam ? m_QuestIconRef : m_MainStoryIconRef,
            _ => m_ExternalIconRef,
        };
        var icon = template.Copy(root);
        icon.Setup(param, view);
        return icon;
    }
}
