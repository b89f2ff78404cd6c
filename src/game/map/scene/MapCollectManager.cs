/*
 * Init fills the material display with what the user already has, after which events from the
 * dispatcher add finds to it, hide it when an enemy is focused and show it again when the focus
 * ends.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Counts the materials that the robot collects, once the story has come to them.</summary>
public class MapCollectManager : Component
{
    UIMapMaterial m_UIMaterial;

    [NonSerialized]
    IMapEpisodeListener m_EpisodeListener;

    public void Init(MapManager map)
    {
        map.Dispatcher.Bind(this);
        m_EpisodeListener = map.EpisodeManager;
        m_UIMaterial = map.UIManager.Create(UIMapMaterial.AssetPath).Get<UIMapMaterial>()!;
        m_UIMaterial.Initialize(new() { MaterialList = UserManager.I.UserMaterialItemList ?? [] });
    }

    [EventHandler(MapPlayerManager.Event.CollectMaterial)]
    void CollectMaterialEvent(ItemSet found)
    {
        // Checked anew at each find, so counting begins without another Init once the episode is
        // unlocked.
        if (m_EpisodeListener.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("MapMaterialStartEpisodeNum")))
            m_UIMaterial.CollectItem(found);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnBattle() => m_UIMaterial.Show(false);

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnBattleEnd() => m_UIMaterial.Show(true);
}
