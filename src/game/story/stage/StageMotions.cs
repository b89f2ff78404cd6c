namespace Brevant;

/// <summary>The bodies' moves, by the names of their states.</summary>
static class StageMotions
{
    /// <summary>Cross-fades to the motion. The robot's legs have a layer of their own, which isn't touched.</summary>
    public static void Play(SceneObject? figure, string motion, float transitionTime)
    {
        if (figure?.Get<Animator>() is not { Controller: not null } animator)
            return;
        var isPlayer = figure.Name == EventChara.ObjectNamePrefix + EventChara.PlayerName;
        animator.CrossFade(motion, transitionTime, 0, isPlayer ? animator.LayerIndex(EventChara.UpperLayer) : -1);
    }
}
