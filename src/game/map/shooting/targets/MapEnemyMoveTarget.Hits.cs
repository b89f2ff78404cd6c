using System.Collections;
using Brevant;
using Brevant.Net;

// Hits on an enemy's body, and the enemy's end.
public partial class MapEnemyMoveTarget
{
    /// <summary>Seconds.</summary>
    const float EscapeEffectDelay = 0.5f,
        PreDeathSeconds = 2,
        EscapeEffectSeconds = 1;
    const float DeathRimWidth = 1;

    const float SlideDistance = 1,
        SlideSeconds = 1;

    /// <summary>The distance from which an enemy's last words can still be read, in sizes of the enemy.</summary>
    const float ReadableDistance = 5;

    /// <summary>How far up the screen they may reach, as a share of its height. Above stands the battle's clock.</summary>
    const float HighestWord = .89f;

    /// <summary>Words that were lowered stand so far from the camera, as a share of the way to the enemy, whose body would hide them.</summary>
    const float Nearer = .4f;

    static readonly NameId EscapeState = "Escape",
        EndEyeHitReaction = "EndEyeHitReaction";

    /// <summary>True for a moment after a hit, in which other hits don't count.</summary>
    bool m_IsDamaging;

    /// <summary>The status object of the battle itself, so it is always up to date.</summary>
    [NonSerialized]
    MapShootingManager.Status? m_Status;

    [NonSerialized]
    SceneObject? m_EscapeEffect;

    /// <summary>A marble may still be in the air when time runs out, or when the next enemy of a run comes out.</summary>
    bool CanBeHit => IsAlive && m_Status is not ({ IsPlaying: false } or { IsInterval: true });

    /// <summary>The size in the names of the animator's states, where neighbouring sizes share one.</summary>
    public string SizeName =>
        IsOpeningEnemy ? "XL"
        : Size is GiftItemObjectSize.Small or GiftItemObjectSize.ExtraSmall ? "S"
        : Size is GiftItemObjectSize.Medium ? "M"
        : "L";

    /// <summary>`isDouble`: the bullet has hit another one before.</summary>
    public void BulletHitAction(MapEnemyWeakPoint point, bool isDouble, int bulletId)
    {
        if (
            m_IsDamaging
            || !CanBeHit
            || !m_WeakManager.Break(
                point,
                isLong: GetRemainCount == 1 && Size is GiftItemObjectSize.Medium or GiftItemObjectSize.Large
            )
        )
            return;
        Damage(isDouble);
        Map.Dispatcher.Dispatch(Event.HitWeak, new HitWeakParam(point.Transform, point.SparkId, bulletId));
        VibrationUtil.HandHeldVibrate();
    }

    void Damage(bool isDouble)
    {
        SoundManager.I.PlaySe(
            isDouble ? SoundId.SE.BattleDubbleHit
            : SizeName == "S" || IsAlive ? SoundId.SE.MapBattleHit
            : SoundId.SE.MapShootingWeakBreakLong
        );
        m_Body.SetBool(SwayingParam, false);
        if (IsAlive)
        {
            m_Controller.OnPlayDamageMotion(Recover);
            return;
        }
        m_Controller.OnDeath();
        m_Param.MapEnemy.OnStartDeathTarget(this);
        // The body may have been slowed down during the battle, but its last animation plays at normal speed.
        m_Body.Speed = 1;
        m_Body.SetTrigger(DeathParam);
        // The eye may have been hit a moment ago, and that reaction would hold the body as it is.
        m_Body.SetTrigger(EndEyeHitReaction);
        EnlargeWord();
        SlideOn();
    }

    /// <summary>Enlarges the enemy's last words, so that they can be read from anywhere.</summary>
    void EnlargeWord()
    {
        if (
            m_Body
                .Object.GetAllInChildren<SpriteRenderer>(inactiveToo: true)
                .FirstOrDefault(one => one.Object.Name == "Word")
            is not { } word
        )
            return;
        var distance = Vector3.Distance(word.Transform.Position, Map.MainCamera.Transform.Position);
        word.Size *= MathF.Max(distance / m_Body.Transform.WorldScale.X / ReadableDistance, 1);
        Run(KeepInView(word, word.Object.Parent!.Transform));
    }

    /// <summary>Keeps the words of a tall enemy below the battle's clock, also while it comes nearer.</summary>
    IEnumerator KeepInView(SpriteRenderer word, Transform enemy)
    {
        var camera = Map.MainCamera;
        var (place, size) = (word.Transform.LocalPosition, word.Size);
        while (word.Exists())
        {
            word.Transform.LocalPosition = place;
            var top = word.Transform.Position + Vector3.UnitY * (size.Y / 2 * enemy.WorldScale.Y);
            var seen = camera.WorldToViewport(top);
            var isTooHigh = seen.Y > HighestWord;
            if (isTooHigh)
            {
                var lowered = word.Transform.Position + camera.ViewportToWorld(seen with { Y = HighestWord }) - top;
                // Before the enemy, and as large as ever.
                word.Transform.Position = Vector3.Lerp(camera.Transform.Position, lowered, Nearer);
            }
            word.Size = isTooHigh ? size * Nearer : size;
            yield return null;
        }
    }

    /// <summary>Lets the body glide on a little in the way that it was going.</summary>
    void SlideOn()
    {
        var way = m_LastStep with { Y = 0 };
        if (way.LengthSquared() > float.Epsilon && Object.Parent?.Transform is { } parent)
            Transform.MoveTo(
                Transform.LocalPosition + parent.DirectionToLocal(way.Unit()) * SlideDistance,
                SlideSeconds
            );
    }

    void Recover()
    {
        m_IsDamaging = false;
        m_WeakManager.EnableWeakPointColliders(true);
        SetTransparency(1);
        m_Body.SetBool(SwayingParam, true);
    }

    public void BulletHitEye(SceneObject bullet)
    {
        if (!CanBeHit)
            return;
        NameId reaction = $"EyeHitReaction_{SizeName}";
        var layer = m_Body.LayerIndex("BaseBody");
        m_Body.Play(reaction, 0, layer);
        if (m_Controller.State == MapEnemyMoveTargetController.AnimState.CHARGE)
        {
            m_Controller.OnHitChargingEye();
            EnableSwaying(false);
            SoundManager.I.PlaySe(SoundId.SE.MapBattleHit);
            m_AnimObserver.Observe(reaction, layer, EndCancel, null, 1);
            return;
        }
        // A stopped attack waits for the end of the reaction itself.
        if (m_Controller.State == MapEnemyMoveTargetController.AnimState.ATTACK_CANCEL)
            return;
        if (
            m_Controller.State
            is MapEnemyMoveTargetController.AnimState.IDLE
                or MapEnemyMoveTargetController.AnimState.MOVE
        )
        {
            m_Controller.OnHitNormalEye();
            Map.Dispatcher.Dispatch(Event.HitNormalEye, bullet);
        }
        m_AnimObserver.Observe(reaction, layer, () => m_Body.SetTrigger(EndEyeHitReaction), null, 1);
    }

    /// <summary>Ends a boss's reaction to a stopped attack.</summary>
    void EndCancel()
    {
        m_Body.SetTrigger(EndEyeHitReaction);
        if (m_Controller.State != MapEnemyMoveTargetController.AnimState.ATTACK_CANCEL)
            return;
        m_IsDamaging = false;
        EnableSwaying(true);
        ShowWeakPoints(true);
        m_Controller.State = MapEnemyMoveTargetController.AnimState.IDLE;
    }

    void OnMoment(string moment)
    {
        switch (moment)
        {
            case "StartDamage":
                m_IsDamaging = true;
                m_WeakManager.EnableWeakPointColliders(false);
                break;
            case "ModelWhiteStart":
                Run(ToDeathWhite());
                break;
            case "MapEnemyEscape":
                SoundManager.I.PlaySe(SoundId.SE.MapEnemyEscape);
                break;
            case "PlayDeathSound":
                SoundManager.I.PlaySe(SoundId.SE.MapEnemyDeath_Explode);
                break;
            case "PlayBossDeathSound":
                SoundManager.I.PlaySe(SoundId.SE.BattleBossDefeat);
                break;
            case "PreDeathEffectOn" when m_Param.IsBoss:
                HideInCloud();
                break;
            case "DeathEffectOn":
                m_Param.MapEnemy.OnCreateDeathEff(this);
                break;
        }
    }

    /// <summary>Turns the body into light, from its rim inwards.</summary>
    IEnumerator ToDeathWhite()
    {
        var seconds = m_Body.GetFloat("WhiteInterval");
        for (var time = 0f; time < seconds; )
        {
            time += Clock.Delta;
            SetValues("_RimWidth", DeathRimWidth * Math.Min(time / seconds, 1));
            yield return null;
        }
    }

    public void SetTransparency(float alpha) => TransparentUtil.ApplyAlpha(m_Body.Object, alpha);

    void SetValues(string name, float value)
    {
        foreach (var renderer in m_Body.Object.GetAllInChildren<SkinnedRenderer>())
        {
            var values = new ShaderValues();
            renderer.GetValues(values);
            values.Set(name, value);
            renderer.SetValues(values);
        }
    }

    /// <summary>The cloud has a fixed size: scaled with a large enemy it would hide the whole picture.</summary>
    void HideInCloud()
    {
        if (Map.Enemies.PreDeathEffRef?.Copy(m_Param.MapEnemy.ModelsRoot!) is not { } cloud)
            return;
        cloud.Transform.Position = CenterPos;
        cloud.Destroy(PreDeathSeconds);
    }

    public void ObserveDeathAnim(Action onEnd) =>
        m_AnimObserver.Observe(m_Param.IsBoss ? "Death_Boss" : "Death", 0, onEnd, null, 1);

    /// <summary>Time is up: the enemy goes away.</summary>
    public void PlayEscape()
    {
        m_Controller.OnEscape();
        m_Body.Play(EscapeState, 0);
        EnableSwaying(false);
        m_WeakManager.EnableWeakPointColliders(false);
        Tween.Call(
            EscapeEffectDelay,
            () =>
            {
                m_WeakManager.Show(false);
                m_EscapeEffect = Map.Enemies.EscapeEff?.Copy(m_Param.MapEnemy.ModelsRoot!);
                m_EscapeEffect?.Transform.Position = CenterPos;
            },
            Object,
            inRealTime: true
        );
    }

    public void OnUnFocus()
    {
        m_EscapeEffect?.Destroy(EscapeEffectSeconds);
        m_EscapeEffect = null;
    }
}
