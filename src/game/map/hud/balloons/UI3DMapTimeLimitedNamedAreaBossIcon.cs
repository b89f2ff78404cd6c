/// <summary>The balloon over a time-limited BOSS: how many of its kind are left for all players, and for how long.</summary>
public class UI3DMapTimeLimitedNamedAreaBossIcon : UI3DMapDestinationBalloon
{
    public new const string AssetPath = "UI3D/UI3DMapTimeLimitedNamedAreaBossIcon";

    /// <summary>World units above the BOSS's feet.</summary>
    const float Height = 3;

    /// <summary>The distance in world units at which the balloon has its normal size; it grows as the camera comes closer.</summary>
    const float UsualDistance = 15,
        Smallest = 0.7f,
        Largest = 1.5f;

    SceneObject m_NormalIcon,
        m_SpecialIcon;
    Text m_RemainTimeText;
    Text m_RemainEnemyCountText;

    [NonSerialized]
    MapManager m_Map;

    [NonSerialized]
    MapEnemy? m_Boss;

    public void Initialize(MapManager map, MapEnemy boss)
    {
        m_Map = map;
        m_Boss = boss;
        var battle = boss.TimeLimitedNamedAreaBattleParam!;
        m_NormalIcon.ActiveSelf = !battle.IsSpecial;
        m_SpecialIcon.ActiveSelf = battle.IsSpecial;
        m_RemainEnemyCountText.Value = $"のこり{battle.LimitedEnemyLocation.RemainingNumber.Remaining}";
    }

    /// <summary>Removes the balloon together with its BOSS, and hides it during a battle.</summary>
    protected override void OnLateFrame()
    {
        if (!m_Boss.Exists())
        {
            Object.Destroy();
            return;
        }
        m_RemainTimeText.Value = m_Boss.TimeLimitedNamedAreaBattleParam!.TimeLimitedNamedArea.TimeLeft(
            TimeManager.I.CurrentTime
        );
        var away = Vector3.Distance(m_Boss.Pos, m_Map.MainCamera.Transform.Position);
        SetSize(Math.Clamp(UsualDistance / Math.Max(away, 1), Smallest, Largest));
        UpdatePos(m_Boss.Pos + Vector3.UnitY * Height, m_Map.MainCamera);
        if (m_Map.ShootingManager.Target is not null)
            ShowBalloon(false);
    }
}
