/*
 * Drives the notice for an enemy's appearance from the moments of its own animation. `Attach` adds
 * the component and routes named moments to the caller's actions, to a sound and to the back
 * effect. `Introduce` fills in the texts and remembers the rarity, which `ActivateStar` later
 * needs for stars and sound.
 */
using Brevant;

/// <summary>Announces the enemy that the robot has met. The first half plays while the enemy is being loaded, the second when it comes out.</summary>
public class UIMapEffectOpening : Component
{
    public record CaptionParam(
        string EnemyType,
        string GiftItemName,
        int EnemyLevel,
        int Rarity,
        bool IsFirst,
        bool IsRegion,
        int Others
    );

    int m_Rarity;

    [NonSerialized]
    SceneObject? m_BackEffect;

    public Animator Animator { get; private set; }

    /// <summary>`onArmTransform`: now the robot's arm gets ready. `onTelopIn`: the name comes in.</summary>
    public static UIMapEffectOpening Attach(SceneObject src, Action onArmTransform, Action? onTelopIn = null)
    {
        var opening = src.Add<UIMapEffectOpening>();
        opening.Animator = src.Get<Animator>()!;
        src.GetOrAdd<AnimEventReceiver>()
            .SetTrigger(moment =>
            {
                // The field is read when the moment comes, so `SetBackEffect` may be called after
                // `Attach` but has to come before this moment; a later effect isn't switched on.
                if (moment == "BackEffectAppearance" && opening.m_BackEffect is not null)
                    opening.m_BackEffect.ActiveSelf = true;
                else if (moment == "TelopIn")
                    onTelopIn?.Invoke();
                else if (moment == "ArmTransform")
                    onArmTransform();
                else if (moment == "PlayEncountUpSE")
                    SoundManager.I.PlaySe(SoundId.SE.MapEnemyEncountUP);
            });
        return opening;
    }

    /// <summary>Shines behind the enemy once it comes out.</summary>
    public void SetBackEffect(SceneObject? effect) => m_BackEffect = effect;

    /// <summary>
    /// The array includes the enemy that is announced, hence the minus one: three enemies give
    /// `Others` = 2 and the text 他2体, a single one gives 0 and an empty text.
    /// </summary>
    public void Introduce(MapEnemy enemy) =>
        SetCaptionParam(
            new CaptionParam(
                enemy.TypeCaption,
                enemy.GiftName,
                enemy.Level,
                enemy.Rarity,
                Brevant.Net.Enemy.ContainNewEnemy(enemy.Enemies),
                enemy.IsContainRegional,
                enemy.Enemies.Length - 1
            )
        );

    void SetCaptionParam(CaptionParam caption)
    {
        m_Rarity = caption.Rarity;
        Object.WritePart("EnemyType", caption.EnemyType);
        Object.WritePart("Name", caption.GiftItemName);
        Object.WritePart("Level", $"Lv.{caption.EnemyLevel}");
        Object.WritePart("Others", caption.Others > 0 ? $"他{caption.Others}体" : "");
        Object.ShowPart("First", caption.IsFirst);
        Object.ShowPart("Region", caption.IsRegion);
    }

    public void ActivateStar()
    {
        // The rarity is 0 until `Introduce` has run. Without this return `PlayRarity` would still
        // sound, since it raises anything below 1 to 1.
        if (m_Rarity <= 0)
            return;
        UIMapShootingStars.Show(Object, m_Rarity);
        UIMapEffectContinuousHalf.PlayRarity(m_Rarity);
    }
}
