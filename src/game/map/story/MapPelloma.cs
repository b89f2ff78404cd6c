using System.Collections;
using Brevant;
using Brevant.Net;

/// <summary>The people who wait at the end of a part of the story, before and after its turn.</summary>
public class MapPelloma : Component
{
    public enum Event
    {
        /// <summary>With a `MapStateShootingOpeningStoryParam`.</summary>
        Arrival = 0,

        /// <summary>With an `EnemyHitParam`.</summary>
        PellomeHit = 1,

        /// <summary>With the one enemy that stays.</summary>
        DisableOtherEnemy = 2,

        /// <summary>The robot has met one of those who shall all be met. With how many have been, and how many they are.</summary>
        Met = 3,
    }

    /// <summary>World units in which somebody is met.</summary>
    const float MeetingDistance = 3;

    /// <summary>The looks of a BOSS, and a model that was made for a single part.</summary>
    const string BossFormat = MapResourceEnemy.ShootingPrefabsPath + "GyroEnemyRarity_Pell_Boss_{0:D3}",
        UniqueFormat = "Map/Episode/Unique/{0}";

    /// <summary>What each of them says before the last live, by his number.</summary>
    const string FarewellFormat = "Tutorial/Scripts/Way/Farewell{0}";

    MapManager m_Map;
    MainEpisode m_Episode;
    SceneObject m_Before;
    SceneObject m_After;
    MapTerrainRaycastHitController? m_Ground;

    /// <summary>Before the last live: whom the robot hasn't met yet.</summary>
    readonly List<MapPellomaChara> m_ToMeet = [];

    /// <summary>Where they stand on the earth, since the world's origin moves under them.</summary>
    LatLng m_Place;

    public static MapPelloma Create(SceneObject parent, MapEpisodeManager.MapEpisodeParam param, MapManager map)
    {
        var episode = param.MainEpisode!;
        var made = new SceneObject($"Pelloma_{episode.MainEpisodeId}", parent).Add<MapPelloma>();
        made.m_Map = map;
        made.m_Episode = episode;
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

    /// <summary>Puts everybody back on his place when the world's origin has moved. In a dungeon nothing moves.</summary>
    public void MoveFloatOrigin()
    {
        if (m_Ground is null)
            return;
        Transform.Position = m_Map.GoogleMapManager.FromLatLngToVector3(m_Place, true);
        m_Ground.Reset();
    }

    /// <summary>Puts people on their places, or a model. A part without a model of its own has all its performers there.</summary>
    void Fill(SceneObject holder, GuideObjectType type, int id)
    {
        if (type == GuideObjectType.Boss)
        {
            LoadModel(holder, string.Format(BossFormat, id));
            return;
        }
        if (
            type == GuideObjectType.EpisodeOnly
            && string.Format(UniqueFormat, id) is var unique
            && ResourceManager.I.IsListed(unique)
        )
        {
            LoadModel(holder, unique);
            return;
        }
        var performers = type switch
        {
            GuideObjectType.Pelloma => [id],
            GuideObjectType.EpisodeOnly => m_Episode.PellomaIds,
            _ => [],
        };
        var isLast = m_Episode.EpisodeNum == MainEpisode.NoDestinationEpisodeNum;
        var places =
            performers.Length < 2 ? [Vector3.Zero]
            : isLast ? StreetPlaces.Round(m_Place, performers.Length, m_Map.PlayerManager.PlayerPosToLatLng)
            : StreetPlaces.Row(m_Place, performers.Length);
        foreach (var (performer, place) in performers.Zip(places))
        {
            var chara = new SceneObject($"Chara{performer}", holder).Add<MapPellomaChara>();
            chara.Transform.Position = Transform.Position + place;
            if (place != Vector3.Zero)
                MapTerrainRaycastHitController.Attach(chara.Object, 1, 0);
            chara.Load(performer, m_Map);
            m_Map.Dispatcher.Dispatch(MapPellomaChara.Event.Placed, chara);
            if (!isLast)
                continue;
            if (SaveData.I.Map.MetPellomaIds.Contains(performer))
            {
                chara.Greet();
                continue;
            }
            m_ToMeet.Add(chara);
            chara.WaitForRobot();
        }
        // There is nobody to touch in the middle: the last live begins when all have been met.
        if (m_ToMeet.Count > 0)
            m_Map.EntityManager.EnemyManager.ApplyUniqueModelRadius(0);
    }

    void LoadModel(SceneObject holder, string path) =>
        ResourceManager
            .I.Load<SceneObject>(path)
            .AddOwner(this)
            .ObserveSuccess(template =>
            {
                if (IsDestroyed)
                    return;
                var model = template.Copy(holder);
                if (m_Ground is not null)
                    LookAtCamera(model);
                // The robot meets the enemy that stands there, which is as large as the last model.
                if (model.Get<SphereCollider>() is not { } body)
                    return;
                body.Enabled = false;
                if (holder == m_After || m_Episode.DestinationGuideObjectType2 == GuideObjectType.None)
                    m_Map.EntityManager.EnemyManager.ApplyUniqueModelRadius(body.Radius);
            });

    void LookAtCamera(SceneObject model)
    {
        var way = m_Map.MainCamera.Transform.Position - model.Transform.Position;
        model.Transform.Angles = new Vector3(0, Rotations.Yaw(way), 0);
    }

    protected override void OnFrame()
    {
        if (m_ToMeet.Count == 0 || !m_Map.PlayerManager.IsCurrentDefault)
            return;
        var robot = m_Map.PlayerManager.PlayerPos;
        var met = m_ToMeet.Find(chara =>
            ((chara.Transform.Position - robot) with { Y = 0 }).Length() < MeetingDistance
        );
        if (met is null)
            return;
        m_Map.EpisodeManager.ResetDestination();
        m_ToMeet.Remove(met);
        met.Greet();
        met.StepIntoView();
        Remember(met);
        var all = m_Episode.PellomaIds.Length;
        m_Map.Dispatcher.Dispatch(Event.Met, (all - m_ToMeet.Count, all));
        m_Map.Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(
                string.Format(FarewellFormat, met.PellomaId),
                m_ToMeet.Count == 0 ? () => Run(BeginLive()) : null,
                isMoveBlock: true
            )
        );
    }

    /// <summary>Saves who has been met, but not the last one: the live begins with her, also when the game has been closed in between.</summary>
    void Remember(MapPellomaChara met)
    {
        if (m_ToMeet.Count == 0)
            return;
        SaveData.I.Map.MetPellomaIds.Add(met.PellomaId);
        SaveData.I.Save();
    }

    /// <summary>Where the nearest of those stands whom the robot hasn't met yet, also while they still have to follow the world's origin.</summary>
    public LatLng? NextToMeet =>
        m_ToMeet.MinBy(chara => Vector3.DistanceSquared(chara.Transform.Position, m_Map.PlayerManager.PlayerPos))
            is { } next
            ? m_Map.GoogleMapManager.FromVector3ToLatLng(
                m_Map.GoogleMapManager.FromLatLngToVector3(m_Place, true)
                    + next.Transform.Position
                    - Transform.Position,
                true
            )
            : null;

    IEnumerator BeginLive()
    {
        yield return WaitFor.Until(() => m_Map.PlayerManager.IsOnWalk);
        SaveData.I.Map.MetPellomaIds.Clear();
        SaveData.I.Save();
        m_Map.EntityManager.EnemyManager.EpisodeEnemy?.OnHitEvent();
    }

    public void ChangeModel(bool isAfter)
    {
        m_Before.ActiveSelf = !isAfter;
        m_After.ActiveSelf = isAfter;
        if (isAfter && m_After.Children.FirstOrDefault() is { } model)
            LookAtCamera(model);
    }

    /// <summary>The robot has come to those who wait.</summary>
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
