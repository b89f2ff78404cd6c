using Brevant;
using Quorix.SimpleEvent;

/// <summary>Writes the names of prefectures and towns, and decides what shows where icons and names overlap.</summary>
public partial class MiniMapIconManager
{
    /// <summary>The `Weight` of large towns, whose names show at any height. Those of smaller ones show only from near.</summary>
    const int GreatCity = 2;

    /// <summary>On the screen, two BOSSES nearer to each other than this share one sign.</summary>
    const float BossesApart = 240;

    static readonly Vector2[] s_Sides = [-Vector2.UnitX, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    /// <summary>The zoom level of the nearest scale.</summary>
    const int NearZoom = 12;

    MapMiniMapAreaName m_AreaNameRef;

    readonly Dictionary<string, MapMiniMapAreaName> m_AreaNames = [];
    readonly List<Rect> m_Taken = [],
        m_Named = [];

    readonly HashSet<string> m_NamesShown = [];

    [NonSerialized]
    Box[] m_Buttons = [];

    /// <summary>All icons, the most important ones first.</summary>
    [NonSerialized]
    MapMiniMapIconCommon[] m_Ranked = [];

    [NonSerialized]
    int[] m_Zooms = [];

    /// <summary>Writes a name on the map once. It is removed with the piece of the map on which it lies.</summary>
    [EventHandler(MiniMapManager.Event.CreateAreaName)]
    void CreateAreaName(MiniMapManager.AreaNameParam param)
    {
        if (m_AreaNames.ContainsKey(param.Name))
            return;
        var name = m_AreaNames[param.Name] = m_AreaNameRef.Copy(m_IconRoots[IconType.None]);
        name.Setup(param, m_View);
        name.Object.ActiveSelf = m_Zooms.Length == 0 || m_Zooms.Contains(param.Zoom);
        param.Owner.Add<MapAreaNameOwner>().WhenGone += () => RemoveAreaName(param.Name);
        m_IsOld = true;
    }

    void RemoveAreaName(string text)
    {
        if (m_Dispatcher is not null && m_AreaNames.Remove(text, out var name))
            name.Object.Destroy();
    }

    [EventHandler(MiniMapManager.Event.ShowAreaName)]
    void ShowAreaName(int[] zooms)
    {
        m_Zooms = zooms;
        foreach (var name in m_AreaNames.Values)
            name.Object.ActiveSelf = zooms.Contains(name.Zoom);
        m_IsOld = true;
    }

    /// <summary>Decides what shows where icons and names overlap: the robot and its destination first, then icons in the order of `m_Ranked`, then names.</summary>
    void Arrange()
    {
        m_Taken.Clear();
        if (m_PlayerIcon is not null)
            m_Taken.Add(m_PlayerIcon.Room);
        var isNear = m_Zooms.Length == 0 || m_Zooms.Contains(NearZoom);
        // The town in which the robot is moves aside, so that it can be tapped too.
        var here = m_PlayerIcon is null ? null : FindTown(m_PlayerIcon.Room, isNear);
        here?.StandBeside(m_PlayerIcon!.Room, -Vector2.UnitX);
        Rank();
        // Icons that must be seen, such as new quests, take their places before all others.
        foreach (var icon in m_Ranked)
            if (icon.IsNeeded && m_IconRoots[icon.IconType].ActiveSelf && !Take(icon.Room) && !TakeBeside(icon))
                m_Taken.Add(icon.Room);
        PlacePlayer(here, isNear);
        foreach (var icon in m_Ranked)
            if (m_IconRoots[icon.IconType].ActiveSelf)
                icon.GiveWay(!icon.IsNeeded && !FindRoom(icon, here, isNear));
        NameIcons();
        NameAreas();
    }

    MapMiniMapIconCommon? FindTown(Rect room, bool isNear) =>
        m_IconList.Values.FirstOrDefault(icon => IsShownTown(icon, isNear) && icon.Room.Overlaps(room));

    void Rank()
    {
        if (m_Ranked.Length != m_IconList.Count)
            m_Ranked =
            [
                .. m_IconList
                    .Values.OrderByDescending(icon => Array.IndexOf(s_Order, icon.IconType))
                    .ThenByDescending(icon => icon.Weight)
                    .ThenBy(icon => MapMathUtil.CalculateDistanceSqr(icon.IconParam.LatLng, m_CharaLatLng)),
            ];
    }

    /// <summary>Moves the player's own icon beside the town or the robot at the same place.</summary>
    void PlacePlayer(MapMiniMapIconCommon? here, bool isNear)
    {
        if (m_RealIcon is not { Object.ActiveSelf: true })
            return;
        var room = m_RealIcon.Room;
        var isWithRobot = m_PlayerIcon is not null && m_PlayerIcon.Room.Overlaps(room);
        if ((isWithRobot ? here ?? m_PlayerIcon : FindTown(room, isNear)) is { } neighbour)
            m_RealIcon.StandBeside(neighbour.Room, -Vector2.UnitX);
        m_RealIcon.GiveWay(!Take(m_RealIcon.Room) && !TakeBeside(m_RealIcon));
    }

    /// <summary>Returns whether there is room for the icon. Large towns, and the one in which the robot is, may move aside, since they must be found also where a story is.</summary>
    bool FindRoom(MapMiniMapIconCommon icon, MapMiniMapIconCommon? here, bool isNear)
    {
        var isTown = icon.IconType == IconType.City;
        if (isTown && !IsShownTown(icon, isNear) || IsCrowded(icon))
            return false;
        return Take(icon.Room) || (icon == here || isTown && icon.Weight == GreatCity) && TakeBeside(icon);
    }

    void NameAreas()
    {
        foreach (var isPrefecture in (ReadOnlySpan<bool>)[true, false])
        foreach (var name in m_AreaNames.Values)
            if (name.IsPrefecture == isPrefecture && name.Object.ActiveSelf)
            {
                name.OnUpdate();
                name.GiveWay(m_Named.Exists(name.Room.Overlaps) || !Take(name.Room));
            }
    }

    /// <summary>True when a BOSS nearby is shown already, which then stands for all around it.</summary>
    bool IsCrowded(MapMiniMapIconCommon boss)
    {
        if (boss.IconType != IconType.Event)
            return false;
        foreach (var icon in m_Ranked)
            if (icon == boss)
                return false;
            else if (
                icon.IconType == IconType.Event
                && icon.IsSeen
                && Vector3.Distance(icon.Transform.LocalPosition, boss.Transform.LocalPosition) < BossesApart
            )
                return true;
        return false;
    }

    /// <summary>Writes names below their icons, or above, where they cover nothing; more important icons choose first. Of equal names only one shows, usually that nearest to the robot.</summary>
    void NameIcons()
    {
        m_Named.Clear();
        m_NamesShown.Clear();
        foreach (var icon in OwnIcons.Concat(m_Ranked))
        {
            icon.HideName();
            if (!icon.IsSeen || icon.Name == "" || m_NamesShown.Contains(icon.Name))
                continue;
            foreach (var isAbove in (ReadOnlySpan<bool>)[false, true])
            {
                var room = icon.NameRoom(isAbove);
                if (m_Named.Exists(room.Overlaps) || CoversSign(icon, room) || IsBelowButton(room))
                    continue;
                icon.ShowName(isAbove);
                m_Named.Add(room);
                m_NamesShown.Add(icon.Name);
                break;
            }
        }
    }

    /// <summary>The robot, the player himself, and the place that he has marked.</summary>
    IEnumerable<MapMiniMapIconCommon> OwnIcons =>
        new[] { m_PlayerIcon, m_RealIcon, m_ExternalIcon }.OfType<MapMiniMapIconCommon>();

    bool CoversSign(MapMiniMapIconCommon own, Rect room)
    {
        foreach (var icon in OwnIcons.Concat(m_Ranked))
            if (icon != own && icon.IsSeen && icon.Sign.Overlaps(room))
                return true;
        return false;
    }

    /// <summary>True when one of the buttons at the edges covers this area.</summary>
    bool IsBelowButton(Rect room)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var button in m_Buttons)
        {
            button.WorldCorners(corners);
            var (one, other) = (Transform.PointToLocal(corners[0]), Transform.PointToLocal(corners[2]));
            var (low, high) = (Vector3.Min(one, other), Vector3.Max(one, other));
            if (button.Object.Active && new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y).Overlaps(room))
                return true;
        }
        return false;
    }

    static bool IsShownTown(MapMiniMapIconCommon icon, bool isNear) =>
        icon.IconType == IconType.City && (isNear || icon.Weight > 0);

    /// <summary>Moves the icon to a free side of the one that covers its place, the side on which it lies first. Returns false if there is none.</summary>
    bool TakeBeside(MapMiniMapIconCommon icon)
    {
        var taken = m_Taken.Find(icon.Room.Overlaps);
        var way = icon.Room.Center - taken.Center;
        foreach (var side in s_Sides.OrderByDescending(side => Vector2.Dot(side, way)))
        {
            icon.StandBeside(taken, side);
            if (Take(icon.Room))
                return true;
        }
        return false;
    }

    bool Take(Rect room)
    {
        foreach (var taken in m_Taken)
            if (taken.Overlaps(room))
                return false;
        m_Taken.Add(room);
        return true;
    }
}
