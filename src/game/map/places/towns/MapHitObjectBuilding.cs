using Brevant.Net;

namespace Brevant;

/// <summary>A shop or a station that fades while it hides the robot, and while the robot is in it, but not while the robot stands at its door. In a battle it fades while it hides the enemy.</summary>
public class MapHitObjectBuilding : Component, IMapClearing
{
    public enum Event
    {
        /// <summary>With the building, once it stands in its place.</summary>
        Placed = 0,
    }

    /// <summary>Metres that must be free on both sides of the line of sight, to the robot and to an enemy.</summary>
    const float Margin = 5.5f,
        BattleMargin = 16;

    const float MarkHeight = 0.12f;

    /// <summary>The building fades this many seconds before the robot reaches it, so that the robot doesn't run through its corner.</summary>
    const float LookAhead = 0.25f;

    MapManager m_Map;
    MapHitObjectController m_Controller;
    Vector2 m_Half;

    /// <summary>The shop's entrance; null for a station.</summary>
    MapFacilityBehavior? m_Facility;

    /// <summary>Marks the building's outline on the ground while the building is hidden.</summary>
    SceneObject? m_Mark;

    /// <summary>Adds the behaviour to a model, whose child `Size` lies at a corner of the building.</summary>
    public static void Attach(SceneObject model, MapManager map)
    {
        var made = model.Add<MapHitObjectBuilding>();
        made.m_Map = map;
        made.m_Facility = model.Parent?.GetInChildren<MapFacilityBehavior>(inactiveToo: true);
        made.m_Controller = model.GetOrAdd<MapHitObjectController>();
        var corner = Vector3.Abs(model.Find("Size")!.Transform.LocalPosition);
        made.m_Half = new(corner.X, corner.Z);
    }

    protected override void OnFirstFrame() => m_Map.Dispatcher.Dispatch(Event.Placed, this);

    public bool Covers(Vector3 place) => Local(place) is var at && Stands(at, at, Margin);

    protected override void OnFrame()
    {
        if (m_Map.PlayerManager is not { IsInitialized: true } player)
            return;
        // the story's destination is a target too, but has no enemies
        var enemy = m_Map.ShootingManager.Target is { Enemies.Length: > 0 } target ? target : null;
        var (seen, eye) = (Local(enemy?.Pos ?? player.PlayerPos), Local(m_Map.MainCamera.Transform.Position));
        var isHidden = enemy is null
            ? Hides(seen, Local(player.PlayerPos + player.PlayerWay * LookAhead), eye)
            : Stands(seen, eye, BattleMargin);
        if (isHidden)
            m_Controller.Hide();
        else
            m_Controller.Show();
        Mark(isHidden && enemy is null && IsOpen);
    }

    /// <summary>Stations let everybody in.</summary>
    bool IsOpen =>
        m_Facility is null || m_Facility.LockedBy(m_Map.EpisodeManager) == UnlockType.None && !m_Facility.IsWithoutUse;

    void Mark(bool isShown)
    {
        if (isShown && m_Mark is null)
            m_Mark = MakeMark();
        m_Mark?.ActiveSelf = isShown;
    }

    SceneObject? MakeMark()
    {
        if (m_Map.Resource.Effect.HideBuildingEff?.Copy(Object.Parent) is not { } mark)
            return null;
        mark.Transform.LocalPosition = Transform.LocalPosition + new Vector3(0, MarkHeight, 0);
        mark.Transform.LocalRotation = Transform.LocalRotation;
        mark.Transform.LocalScale = new Vector3(m_Half.X, 1, m_Half.Y) * Transform.LocalScale.X;
        return mark;
    }

    /// <summary>The line of sight starts a little in front of the robot, so that the wall behind the robot doesn't count.</summary>
    bool Hides(Vector2 robot, Vector2 ahead, Vector2 eye) =>
        Stands(robot, ahead, 0) || Stands(robot + Vector2.Normalize(eye - robot) * (Margin + 1), eye, Margin);

    bool Stands(Vector2 from, Vector2 to, float margin) =>
        DuckingHouse.Crosses(from, to - from, m_Half + new Vector2(margin));

    Vector2 Local(Vector3 place)
    {
        var at = Transform.PointToLocal(place);
        return new Vector2(at.X, at.Z);
    }
}
