using Brevant;
using Brevant.Net;

/// <summary>The balloon over a time-limited dungeon: how long it is still open, and which boss waits in it.</summary>
public class UI3DMapLimitedNamedAreaBalloon : UI3DMapBalloon
{
    public const string AssetPath = "UI3D/UI3DMapLimitedNamedAreaBalloon";
    const float Height = 8;

    Text m_LimitedTimerText;
    SceneObject m_BossIcon,
        m_SpecialBossIcon;

    [NonSerialized]
    MapDungeon m_Dungeon;
    bool m_IsSpecial;

    public override Vector3 Position => m_Dungeon.Transform.Position + Vector3.UnitY * Height;

    protected override bool IsShownFrom(bool isNear) => true;

    /// <summary>Without `info` the normal boss is shown.</summary>
    public void Setup(MapDungeon dungeon, TimeLimitedNamedAreaEventInfo? info)
    {
        m_Dungeon = dungeon;
        m_IsSpecial = info?.UserSpecialBossFlag == true;
        Setup(dungeon.Data.NamedAreaCommonId, 0);
        ApplyDefeatInfo(dungeon.Data.TimeLimitedNamedArea);
    }

    /// <summary>Hides the boss's icon once the player has beaten it.</summary>
    public void ApplyDefeatInfo(TimeLimitedNamedArea area)
    {
        var isBeaten = area.DefeatedFlagForNormalBoss && (!m_IsSpecial || area.DefeatedFlagForSpecialBoss);
        m_BossIcon.ActiveSelf = !isBeaten && !m_IsSpecial;
        m_SpecialBossIcon.ActiveSelf = !isBeaten && m_IsSpecial;
    }

    public override void OnUpdate() =>
        m_LimitedTimerText.Value = m_Dungeon.Data.TimeLimitedNamedArea.TimeLeft(TimeManager.I.CurrentTime);
}
