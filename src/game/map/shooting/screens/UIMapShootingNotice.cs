using Brevant;

/// <summary>Something that flashes over a battle. Its template has an animator with the states that it plays.</summary>
public abstract class UIMapShootingNotice : Component
{
    MapAnimObserver m_Observer;

    protected Animator Animator { get; private set; }

    /// <summary>Makes a notice that is hidden at first; none without a template.</summary>
    public static T? Create<T>(SceneObject? template, SceneObject parent)
        where T : UIMapShootingNotice, new()
    {
        if (template is null)
            return null;
        var notice = template.Copy(parent).Add<T>();
        notice.Object.ActiveSelf = false;
        return notice;
    }

    protected override void OnCreated()
    {
        Animator = Object.GetInChildren<Animator>(inactiveToo: true)!;
        Animator.KeepsState = true;
        m_Observer = MapAnimObserver.Setup(Animator.Object);
    }

    protected void Play(NameId state, Action? onEnd)
    {
        Object.ActiveSelf = true;
        Animator.Play(state, 0);
        m_Observer.Observe(state, 0, onEnd, null, 1);
    }

    protected void Hide() => Object.ActiveSelf = false;
}

/// <summary>Tells the player that he can't leave this battle.</summary>
public class UIMapShootingBossNoEscape : UIMapShootingNotice
{
    public void OnClickEscape()
    {
        if (!Object.ActiveSelf)
            Play("In", Hide);
    }
}

/// <summary>A boss charges its beam. The notice shows how long there is time to hit its eye.</summary>
public class UIMapEffectBeforeAttack : UIMapShootingNotice
{
    float m_ChargeSpeed;

    public void OnCharge(float seconds)
    {
        m_ChargeSpeed = 1 / seconds;
        Animator.Speed = m_ChargeSpeed;
        Play("In", Hide);
    }

    /// <summary>A speed of 0 holds the boss's charge.</summary>
    public void SetChargeSpeed(float speed) => Animator.Speed = speed;

    public void BackChargeSpeed() => SetChargeSpeed(m_ChargeSpeed);

    public void OnChargeCancel() => Hide();
}

/// <summary>A beam has hit: the picture is red until the arm can feel again.</summary>
public class UIMapEffectDamagedByBoss : UIMapShootingNotice
{
    public void OnHitDamage() => Play("In", null);

    public void OnRecover() => Play("Out", Hide);
}

/// <summary>A boss was too strong.</summary>
public class UIMapShootingBossFailed : UIMapShootingNotice
{
    public void OnFailed(Action onComp) => Play("Entry", onComp);

    public void OnFailedEnd(Action onComp) => Play("In", onComp);

    public void OnEndLoad(Action onComp) => Play("Out", onComp);
}

/// <summary>Between two enemies of a run: how many are left, and how rare the next one is.</summary>
public class UIMapEffectContinuousHalf : UIMapShootingNotice
{
    static readonly SoundId.SE[] s_RaritySounds =
    [
        SoundId.SE.MapShootingRarity1,
        SoundId.SE.MapShootingRarity2,
        SoundId.SE.MapShootingRarity3,
        SoundId.SE.MapShootingRarity4,
    ];

    protected override void OnCreated()
    {
        base.OnCreated();
        Hide();
    }

    public void ObserveSpawn(int rarity, int remain, Action onComp)
    {
        UIMapShootingStars.Show(Object, rarity);
        Object.WritePart("Remain", remain == 1 ? "さいごの1体！" : $"あと{remain}体");
        PlayRarity(rarity);
        Play("In", onComp);
    }

    public static void PlayRarity(int rarity) =>
        SoundManager.I.PlaySe(s_RaritySounds[Math.Clamp(rarity, 1, s_RaritySounds.Length) - 1]);
}

/// <summary>Rows of stars in a battle's notices.</summary>
static class UIMapShootingStars
{
    /// <summary>Shows as many of the stars below `Root/Stars` as the enemy is rare.</summary>
    public static void Show(SceneObject notice, int rarity)
    {
        if (notice.Find("Root/Stars") is { } stars)
            for (var i = 0; i < stars.Children.Count; i++)
                stars.Children[i].ActiveSelf = i < rarity;
    }
}
