using Brevant;
using Quorix.Pelloma.Media;

// How an enemy notices a robot that walks up to it, and may run away.
public partial class MapEnemy
{
    [NonSerialized]
    MapEnemyDiscover? m_Discover;

    [NonSerialized]
    MapEnemyDiscoverCollider? m_DiscoverCollider;
    ISoundPlayContext? m_ShakeSound;

    public MapEnemyDiscover? Discover => m_Discover;

    /// <summary>Bosses, giants and runs of enemies don't run away from the robot.</summary>
    public bool IgnoreDiscover => IsFixed || IsContinuous;

    void SetDiscover()
    {
        if (m_Discover is not null)
            return;
        m_Discover = ModelsRoot!.Object.Add<MapEnemyDiscover>();
        m_Discover.Init(Map.Enemies.SurprisedRef, Map.MainCamera.Transform, this, m_IdleAnimator, PlayShakeSound);
        if (IgnoreDiscover || Map.Enemies.AssaultCollider is not { } template)
            return;
        m_DiscoverCollider = template.Copy(Object).Add<MapEnemyDiscoverCollider>();
        m_DiscoverCollider.Init(m_Discover);
    }

    public void ResetDiscover()
    {
        m_Discover?.StopMove();
        if (!m_IsHit)
            DestInfo!.ReturnMarker();
    }

    /// <summary>Lets the parcel shake until the enemy comes out.</summary>
    void PlayShakeSound()
    {
        StopShakeSound();
        m_ShakeSound = SoundManager.I.PlaySe(SoundId.SE.MapShootingCapsuleShake, loop: true);
    }

    void StopShakeSound()
    {
        m_ShakeSound?.Stop();
        m_ShakeSound = null;
    }

    protected override void OnDestroyed() => StopShakeSound();

    /// <summary>The player has chosen the enemy as his goal, so he must be able to see it.</summary>
    public void SetupByDestination()
    {
        if (!Created)
        {
            SetUpShadow();
            if (!GoogleMapManager.IsHitTerrain(Pos) && Map.Player is { } player)
                Transform.Position = Pos with { Y = player.PlayerPos.Y };
        }
        ModelsRoot!.Object.ActiveSelf = true;
    }

    /// <summary>How high the enemy reaches, with all that shows it.</summary>
    public float GetUpperHeight() =>
        Object.GetAllInChildren<Renderer>().Select(renderer => renderer.Bounds.Maximum.Y).DefaultIfEmpty(Pos.Y).Max();
}
