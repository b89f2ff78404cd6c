namespace Brevant;

/// <summary>What a tree does when the robot brushes it: leaves fly, and it sways.</summary>
sealed class TreeContact
{
    const float EffectSeconds = 10;

    static readonly SoundId.SE[] ContactSE =
    [
        SoundId.SE.MapEnvContactLeafNormal,
        SoundId.SE.MapEnvContactLeafNormal2,
        SoundId.SE.MapEnvContactLeafNormal3,
        SoundId.SE.MapEnvContactLeafNormal4,
    ];

    /// <summary>Sounds that haven't been played in this round: all are played once before one is repeated.</summary>
    static readonly List<SoundId.SE> s_Left = [];
    SceneObject? m_Effect;

    public TreeContact(string effectPath)
    {
        if (effectPath != "")
            ResourceManager.I.Load<SceneObject>(effectPath).ObserveSuccess(effect => m_Effect = effect);
    }

    public void Touch(Collider other, SceneObject tree)
    {
        if (other.Object.Layer != (int)Layer.Player || m_Effect is null)
            return;
        if (s_Left.Count == 0)
            s_Left.AddRange(ContactSE);
        var chosen = Dice.Range(0, s_Left.Count);
        SoundManager.I.PlaySe(s_Left[chosen]);
        s_Left.RemoveAt(chosen);
        m_Effect.Copy(tree).Destroy(EffectSeconds);
        if (tree.Get<Animator>() is not { } animator)
            return;
        animator.Enabled = true;
        animator.SetTrigger("Reaction");
    }
}
