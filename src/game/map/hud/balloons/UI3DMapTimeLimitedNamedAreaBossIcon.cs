/// Over a BOSS who is there for some days: how many of him are left for everybody, and how long.
public class UI3DMapTimeLimitedNamedAreaBossIcon : UI3DMapDestinationBalloon
{
    public new const string AssetPath = "UI3D/UI3DMapTimeLimitedNamedAreaBossIcon";

    /// World units above his feet.
    const float Height = 3;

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
        (m_Map, m_Boss) = (map, boss);
        var battle = boss.TimeLimitedNamedAreaBattleParam!;
        m_NormalIcon.ActiveSelf = !battle.IsSpecial;
        m_SpecialIcon.ActiveSelf = battle.IsSpecial;
        m_RemainEnemyCountText.Value = $"のこり{battle.LimitedEnemyLocation.RemainingNumber.Remaining}";
    }

    /// It goes with him, and is away while the player fights.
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
        UpdatePos(m_Boss.Pos + Vector3.UnitY * Height, m_Map.MainCamera);
        if (m_Map.ShootingManager.Target != null)
            ShowBalloon(false);
    }
}
