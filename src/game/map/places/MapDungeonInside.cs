using Brevant;
using Brevant.Net;

/// The inside of a dungeon. Its template says by names what comes where.
public class MapDungeonInside : Component
{
    public enum Event
    {
        DisableMove = 0,
        StoryArea = 1,
        QuestArea = 2,
        ExpireTimeLimitedNameArea = 3,
        OnEnterDeliveryArea = 4,
        OnExitDeliveryArea = 5,
        StartAlterDirection = 6,
        FinishAlterDirection = 7,
        OnDeliverComplete = 8,
    }

    /// World units in which the story begins.
    const float StoryRadius = 3;

    SceneObject[] m_EnemyLocator = [],
        m_ItemLocator = [],
        m_TreasureLocator = [];

    /// What the server tells of it.
    [field: NonSerialized]
    public NamedAreaCommon Data { get; private set; }

    [field: NonSerialized]
    public Transform EntryPoint { get; private set; }

    /// Where the boss stands, or what the quest asks for.
    public Transform? QuestPoint { get; private set; }
    public string NamedAreaCommonId => Data.NamedAreaCommonId;

    /// Where the story plays in it.
    public Transform? EpisodePoint { get; private set; }

    /// What plays in it just now.
    public SoundId.BGM SoundId => global::SoundId.BGM.MapDungeon;

    /// Sounds echo there, and no sky is seen.
    public bool IsClosed => Data.DungeonType is DungeonType.Subway or DungeonType.Cave;

    public void Initialize(NamedAreaCommon data, MapDungeonManager manager)
    {
        Data = data;
        var placement = Object.Find("Root/Placement")!;
        EntryPoint = placement.Find("EntryPoint")!.Transform;
        QuestPoint = placement.Find("QuestPoint")?.Transform;
        EpisodePoint = placement.Find("EpisodePoint")?.Transform;
        m_EnemyLocator = Places("EnemyRoot");
        m_ItemLocator = Places("ItemRoot");
        m_TreasureLocator = Places("TreasureRoot");
        Random.Shared.Shuffle(m_TreasureLocator);
        foreach (var wall in placement.Find("EscapeRoot")?.GetAllInChildren<Collider>() ?? [])
            ColliderEventReceiver.Attach(wall.Object, other => OnTouch(other, manager.Escape));
        if (EpisodePoint is not { } story)
            return;
        var zone = story.Object.Add<SphereCollider>();
        (zone.Radius, zone.IsTrigger) = (StoryRadius, true);
        ColliderEventReceiver.Attach(story.Object, other => OnTouch(other, () =>
            {
                zone.Enabled = false;
                manager.Map.Dispatcher.Dispatch(Event.StoryArea);
            }));

        SceneObject[] Places(string root) => [.. placement.Find(root)?.Children ?? []];
    }

    static void OnTouch(Collider other, Action action)
    {
        if (other.Object.Name == "EventCollider")
            action();
    }

    // Its places by their numbers; none when it has fewer.
    public Vector3? GetItemPosition(int index) => Place(m_ItemLocator, index);

    public Vector3? GetTreasurePosition(int index) => Place(m_TreasureLocator, index);

    public Vector3? GetEnemyPosition(int index) => Place(m_EnemyLocator, index);

    static Vector3? Place(SceneObject[] places, int index) =>
        index < places.Length ? places[index].Transform.Position : null;
}
