using Brevant;
using Brevant.Net;

/// Those who wait at the end of a part of the story, before and after its turn.
public class MapPelloma : Component
{
    public enum Event
    {
        /// With a `MapStateShootingOpeningStoryParam`.
        Arrival = 0,

        /// With an `EnemyHitParam`.
        PellomeHit = 1,

        /// With the one enemy that stays.
        DisableOtherEnemy = 2,
    }

    const float Spread = 1.6f;

    MapManager m_Map;
    MainEpisode m_Episode;
    SceneObject m_Before;
    SceneObject m_After;
    MapTerrainRaycastHitController? m_Ground;

    /// On the earth; the world's origin moves under it.
    LatLng m_Place;

    public static MapPelloma Create(SceneObject parent, MapEpisodeManager.MapEpisodeParam param, MapManager map)
    {
        var episode = param.MainEpisode!;
        var made = new SceneObject($"Pelloma_{episode.MainEpisodeId}", parent).Add<MapPelloma>();
        (made.m_Map, made.m_Episode) = (map, episode);
        made.Transform.Rotation = param.Rotation;
        made.MoveTo(param.Position);
        if (!param.IsDungeon)
            made.m_Ground = MapTerrainRaycastHitController.Attach(made.Object, 1, 0);
        made.m_Before = new SceneObject("Before", made.Object);
        made.m_After = new SceneObject("After", made.Object);
        made.Fill(made.m_Before, episode.DestinationGuideObjectType, episode.DestinationGuideObjectId);
        made.Fill(made.m_After, episode.DestinationGuideObjectType2, episode.DestinationGuideObjectId2);
        made.ChangeModel(isAfter: false);
        return made;
    }

    public void MoveTo(Vector3 position)
    {
        Transform.Position = position;
        m_Place = m_Map.GoogleMapManager.FromVector3ToLatLng(position, true);
        m_Ground?.Reset();
    }

    /// In a dungeon nothing else moves either.
    public void MoveFloatOrigin()
    {
        if (m_Ground == null)
            return;
        Transform.Position = m_Map.GoogleMapManager.FromLatLngToVector3(m_Place, true);
        m_Ground.Reset();
    }

    /// Bosses bring their own looks.
    void Fill(SceneObject holder, GuideObjectType type, int id)
    {
        int[] performers = type switch
        {
            GuideObjectType.Pelloma => [id],
            GuideObjectType.EpisodeOnly => m_Episode.PellomaIds,
            _ => [],
        };
        for (var i = 0; i < performers.Length; i++)
        {
            var chara = new SceneObject($"Chara{performers[i]}", holder).Add<MapPellomaChara>();
            var side = i - (performers.Length - 1) / 2f;
            chara.Transform.LocalPosition = new Vector3(side * Spread, 0, side * side * Spread / 6);
            chara.Load(performers[i]);
        }
    }

    public void ChangeModel(bool isAfter)
    {
        m_Before.ActiveSelf = !isAfter;
        m_After.ActiveSelf = isAfter;
    }

    /// The robot has come.
    public void OnHitAction(Vector3 hitPlayerPos, Action onReady)
    {
        if (m_Map.EntityManager.EnemyManager.EpisodeEnemy is not { } enemy)
        {
            onReady();
            return;
        }
        enemy.LoadStoryBoss(() =>
        {
            onReady();
            StartFocus(enemy, hitPlayerPos);
        });
        m_Map.Dispatcher.Dispatch(Event.PellomeHit, new MapEnemy.EnemyHitParam(null, Transform.Position));
    }

    void StartFocus(MapEnemy enemy, Vector3 hitPlayerPos)
    {
        if (enemy.Enemies.Length > 0)
            enemy.StartFocusStoryBoss(hitPlayerPos);
        m_Map.Dispatcher.Dispatch(Event.DisableOtherEnemy, enemy);
        m_Map.Dispatcher.Dispatch(
            Event.Arrival,
            new MapStateShootingOpeningStoryParam
            {
                BackEffectBossRef = m_Map.Resource.Effect.GetEffectRef(MapResourceEffect.Type.BossBackEffect),
                Enemy = enemy,
                UICreator = m_Map.UIManager,
                UIStacker = m_Map.UIManager,
                Pelloma = this,
                ActName = m_Episode.Description,
                EpisodeName = m_Episode.Name,
                OpeningRoot = m_Map.UIManager.UIRoot,
                MainCameraTrans = m_Map.MainCamera.Transform,
                PlayerListener = m_Map.PlayerManager,
                IsBattleSelect =
                    m_Episode.EpisodeNum >= (int)MasterDataManager.I.GetTmpDataFromKey("ShootingSelectEpisodeNum"),
            }
        );
    }
}
