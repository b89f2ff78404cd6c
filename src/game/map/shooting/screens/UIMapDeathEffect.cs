/*
 * Plays a sound when the effect's animation says so, and gives its piece a single spin on landing.
 * `Attach` is the way in: it adds the component and hooks up both reactions at once; without an
 * animator below the object neither is set up.
 */
using Brevant;

/// <summary>The piece of a gift that a freed enemy leaves. It falls, and spins where it lands.</summary>
public class UIMapDeathEffect : Component
{
    const string PiecePath = "SpreadingRoot/MemoryPieceRoot/MemoryPiece";

    /// <summary>Radians a second.</summary>
    const float TorquePower = 65;

    bool m_HasLanded;

    public static UIMapDeathEffect Attach(SceneObject src)
    {
        var effect = src.Add<UIMapDeathEffect>();
        effect.Initialize();
        return effect;
    }

    void Initialize()
    {
        if (Object.GetInChildren<Animator>(inactiveToo: true) is not { } animator)
            return;
        animator.Object.GetOrAdd<AnimEventReceiver>().SetTrigger(PlaySoulSound);
        if (animator.Object.Find(PiecePath) is { } piece)
            CollisionEventReceiver.Attach(piece, touch => SpinOnce(piece, touch));
    }

    static void PlaySoulSound(string moment)
    {
        if (moment == "PlaySoulSound")
            SoundManager.I.PlaySe(SoundId.SE.MapEnemyDeath_Soul);
    }

    void SpinOnce(SceneObject piece, Collision touch)
    {
        // The piece may touch things again and again. The first contact on the `StepOver` layer
        // counts, and contacts on other layers don't use up the spin.
        if (m_HasLanded || touch.Other.Object.Layer != (int)Layer.StepOver)
            return;
        m_HasLanded = true;
        piece.Get<Body>()?.Twist(piece.Transform.Forward * -TorquePower, PushKind.Speed);
    }
}
