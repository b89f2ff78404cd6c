using Brevant.Share;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The thieves on their field, which is a scene of the stage: there the cheese lies, there are their holes, what hides them from the lamp, and who else looks for them.</summary>
public class KingdomInGameManager : Component
{
    public const string AssetPath = "Live/Kingdom/KingdomInGameManager";
    const int DummyMaxCount = 50,
        CameraPriority = 50;
    const float FIELD_SPACE = 3.9f,
        FieldTurnPerSecond = 1,
        FurnitureRadius = .42f,
        HidingDistance = .9f,
        EliteShare = .2f;
    const string FieldRoot = "Offset",
        EnemyTag = "Enemy";

    /// <summary>The scenes that may hold the field.</summary>
    static readonly string[] s_SceneNames = ["CheeseBattle_01", "LiveStage_1000005"];

    CharaController m_Chara01,
        m_Chara02;
    Transform m_UserRoot,
        m_FieldCameraRoot,
        m_UserCameraRoot;
    VirtualCamera m_FieldCamera,
        m_UserCamera;
    KingdomUser3DUI m_User3DUI;

    [NonSerialized]
    readonly List<CharaController> m_dummyCharas = [];

    [NonSerialized]
    readonly Random m_Random = new();

    [NonSerialized]
    SceneObject? m_Field;

    [NonSerialized]
    List<KingdomHoleController> m_HomeAreas;

    [NonSerialized]
    KingdomTargetArea[] m_TreasureAreas;

    [NonSerialized]
    List<KingdomTransparentFurniture> m_Furniture;

    /// <summary>How far each of those who keep watch can see.</summary>
    [NonSerialized]
    Collider[] m_Enemies;

    [NonSerialized]
    KingdomCharaData[] m_CharaDatas;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    [NonSerialized]
    KingdomLamp? m_Lamp;

    [NonSerialized]
    KingdomHoleController? m_TargetHome;

    [NonSerialized]
    LockHandle? m_StageLock;

    [NonSerialized]
    Vector2 m_AreaGrid;

    [NonSerialized]
    bool m_isARActive,
        m_isKingdomCamera,
        m_isFolded;

    public enum Event
    {
        UpdateHomeDistance = 1,
    }

    /// <summary>The viewer's own thief, while there is one.</summary>
    public CharaController? Player { get; private set; }

    /// <summary>The player's character is on the field and can be steered.</summary>
    public bool IsPlayable =>
        Player is { State: not (CharaController.UserState.Ready or CharaController.UserState.Death) };
    public IReadOnlyList<KingdomTargetArea> TreasureAreas => m_TreasureAreas;
    public Random Chance => m_Random;

    public void Boot(IDispatcher dispatcher, KingdomSetupInfo setup, KingdomCharaData[] charaDatas)
    {
        m_Dispatcher = dispatcher;
        m_CharaDatas = charaDatas;
        // The side of the field, and into how many columns it is cut.
        m_AreaGrid = new Vector2(setup.AreaBreadth, (int)MathF.Sqrt(setup.AreaNum));
        Object.ActiveSelf = false;
    }

    /// <summary>True once the stage has the field. Nobody sees it before the thieves come.</summary>
    public bool FindField()
    {
        if (m_Field.Exists())
            return true;
        m_Field = s_SceneNames
            .Select(EngineScene.Find)
            .SelectMany(scene => scene is { IsLoaded: true } ? scene.Roots : default)
            .LastOrDefault(root => root.Name == FieldRoot);
        if (m_Field is null)
            return false;
        m_HomeAreas = m_Field.GetAllInChildren<KingdomHoleController>(inactiveToo: true);
        m_Furniture = m_Field.GetAllInChildren<KingdomTransparentFurniture>(inactiveToo: true);
        m_TreasureAreas =
        [
            .. m_Field
                .GetAllInChildren<KingdomTargetArea>(inactiveToo: true)
                .Where(area => area.m_Area == KingdomTargetArea.AreaType.Treasure),
        ];
        m_Enemies =
        [
            .. m_Field.GetAllInChildren<Collider>(inactiveToo: true).Where(sight => sight.Object.Tag == EnemyTag),
        ];
        return true;
    }

    void Show(bool isShown) => Object.ActiveSelf = m_Field!.ActiveSelf = isShown;

    /// <summary>While the field is played on, it is seen through its own cameras; then the live has its camera again.</summary>
    public void SetWatched(bool isWatched)
    {
        m_isKingdomCamera = isWatched;
        m_FieldCamera.Priority = CameraPriority;
        m_UserCamera.Priority = Player is null ? 0 : CameraPriority + 1;
        var isSeen = isWatched && !m_isFolded && !m_isARActive;
        m_FieldCamera.Enabled = m_UserCamera.Enabled = isSeen;
        HoldStageCamera(isSeen);
    }

    /// <summary>Whoever reaches for the stick when it isn't there doesn't turn the stage's camera, which he sees again only after the game.</summary>
    void HoldStageCamera(bool isHeld)
    {
        m_StageLock?.Dispose();
        m_StageLock = null;
        if (isHeld)
            m_Dispatcher.Dispatch<Action<LockHandle>>(LiveCameraManager.Event.DisableUserInput, handle =>
                m_StageLock = handle
            );
    }

    protected override void OnDestroyed()
    {
        m_StageLock?.Dispose();
        if (m_Field.Exists())
            m_Field.ActiveSelf = false;
    }

    /// <summary>While the game is minimised, the live's own camera is active.</summary>
    public void SetFolded(bool isFolded)
    {
        m_isFolded = isFolded;
        SetWatched(m_isKingdomCamera);
    }

    /// <summary>In AR the viewer's own camera shows the stage.</summary>
    public void OnChangeARActive(bool active)
    {
        m_isARActive = active;
        SetWatched(m_isKingdomCamera);
    }

    public void OnSelectChara()
    {
        RemovePlayer();
        Show(true);
        SetWatched(true);
        while (m_dummyCharas.Count < DummyMaxCount)
            SpawnDummy();
    }

    public void OnResult()
    {
        RemovePlayer();
        SetWatched(false);
        Show(false);
    }

    public void SpawnMyUserChara(int id)
    {
        m_TargetHome = RandomHome();
        m_TargetHome.SetOpen(true, takesCheese: false);
        Player = Spawn(id, isMyUser: true, m_TargetHome.Transform.Position);
        m_User3DUI.Follow(Player.Transform);
        m_UserCameraRoot.Object.SetParent(Player.Object, keepWorldPlace: false);
        SetWatched(true);
        SoundManager.I.PlaySe(SoundId.SE.KingdomReady);
    }

    public void StartBattle()
    {
        if (Player is null)
            return;
        m_TargetHome!.SetOpen(false);
        SoundManager.I.PlaySe(Player.CharaId == 1 ? SoundId.SE.KingdomAppear01 : SoundId.SE.KingdomAppear02);
        Player.ChangeState(CharaController.UserState.Appear);
    }

    void RemovePlayer()
    {
        // He may have been on his way home with cheese.
        m_TargetHome?.SetOpen(false);
        m_User3DUI.Follow(null);
        m_UserCameraRoot.Object.SetParent(Object, keepWorldPlace: false);
        Player?.Object.Destroy();
        Player = null;
    }

    void SpawnDummy()
    {
        var angle = m_Random.NextSingle() * MathF.Tau;
        var place = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * (m_AreaGrid.X / 2);
        m_dummyCharas.Add(Spawn(m_Random.NextSingle() < EliteShare ? 2 : 1, isMyUser: false, place));
    }

    CharaController Spawn(int id, bool isMyUser, Vector3 place)
    {
        var chara = (id == 1 ? m_Chara01 : m_Chara02).Copy(m_UserRoot);
        chara.Transform.Position = place;
        chara.Setup(this, m_Dispatcher, m_CharaDatas[id - 1], isMyUser);
        return chara;
    }

    /// <summary>A defeated thief goes, and another neighbour takes his place.</summary>
    public void Dead(CharaController chara)
    {
        if (chara == Player)
        {
            m_Dispatcher.Dispatch(CharaController.Event.DeathEnd);
            return;
        }
        m_dummyCharas.Remove(chara);
        chara.Object.Destroy();
        SpawnDummy();
    }

    protected override void OnFrame()
    {
        if (!m_Lamp.Exists())
            m_Lamp = SceneObject.FindAny<KingdomLamp>();
        for (var i = m_dummyCharas.Count - 1; i >= 0; i--)
            m_dummyCharas[i].OnUpdate();
        Player?.OnUpdate();
        if (Player is null)
            m_FieldCameraRoot.Turn(new Vector3(0, FieldTurnPerSecond * Clock.Delta, 0));
        foreach (var piece in m_Furniture)
            piece.IsOccluded =
                Player is not null
                && Vector3.Distance(piece.Transform.Position, Player.Transform.Position) < HidingDistance
                && Hides(piece.Transform.Position, m_UserCamera.Transform.Position, Player.Transform.Position);
        if (Player is { State: CharaController.UserState.Carry } && m_TargetHome is not null)
        {
            m_User3DUI.PointTo(m_TargetHome.Transform.Position);
            m_Dispatcher.Dispatch(
                Event.UpdateHomeDistance,
                Vector3.Distance(Player.Transform.Position, m_TargetHome.Transform.Position)
            );
        }
    }

    /// <summary>Opens another hole each time, to which the cheese is carried.</summary>
    public void StartCarry()
    {
        m_TargetHome = RandomHome();
        m_TargetHome.SetOpen(true);
        m_User3DUI.ShowArrow(true);
    }

    /// <summary>True when the player has just brought his cheese home.</summary>
    public bool IsHome(Vector3 place)
    {
        if (m_TargetHome is null || !m_TargetHome.Contains(place))
            return false;
        m_User3DUI.ShowArrow(false);
        return true;
    }

    /// <summary>The cheese that the player has brought falls into his hole.</summary>
    public void StartGetEffect(int count, Action onEnd) => m_TargetHome!.StartGetEffect(count, onEnd);

    /// <summary>True when the lamp shines on that place or somebody looks there, and nothing stands between.</summary>
    public bool IsSeen(Vector3 place) =>
        m_Lamp.Exists() && m_Lamp.Lights(place) && IsOpenTo(m_Lamp.Hand, place)
        || m_Enemies.Any(sight => sight.ClosestPoint(place) == place && IsOpenTo(sight.Transform.Position, place));

    bool IsOpenTo(Vector3 from, Vector3 place) =>
        !m_Furniture.Any(piece => Hides(piece.Transform.Position, from, place));

    static bool Hides(Vector3 piece, Vector3 from, Vector3 to)
    {
        Vector2 start = new(from.X, from.Z),
            way = new Vector2(to.X, to.Z) - start,
            middle = new Vector2(piece.X, piece.Z) - start;
        var share = Vector2.Dot(middle, way) / Math.Max(way.LengthSquared(), 1e-6f);
        return share is > 0 and < 1 && Vector2.Distance(middle, way * share) < FurnitureRadius;
    }

    /// <summary>Keeps a place on the field and out of the furniture.</summary>
    public Vector3 Bound(Vector3 place)
    {
        place.X = Math.Clamp(place.X, -FIELD_SPACE, FIELD_SPACE);
        place.Z = Math.Clamp(place.Z, -FIELD_SPACE, FIELD_SPACE);
        foreach (var piece in m_Furniture)
        {
            var away = place - piece.Transform.Position with { Y = place.Y };
            if (away.Length() is > 0 and < FurnitureRadius)
                place += Vector3.Normalize(away) * (FurnitureRadius - away.Length());
        }
        return place;
    }

    /// <summary>The part of the field in which the player is: counted from 1, column by column, each from the far edge on.</summary>
    public int GetUserArea()
    {
        var place = Player?.Transform.Position ?? default;
        var (breadth, columns) = (m_AreaGrid.X, (int)m_AreaGrid.Y);
        int Cell(float offset) => Math.Clamp((int)MathF.Abs(offset / (breadth / columns)), 0, columns - 1);
        return columns * Cell(place.X + breadth / 2) + Cell(place.Z - breadth / 2) + 1;
    }

    KingdomHoleController RandomHome() => m_HomeAreas[m_Random.Next(m_HomeAreas.Count)];
}
