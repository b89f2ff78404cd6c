using Brevant.Realtime;

namespace Brevant.Share;

/// On a thing of the stage: the animator that the live plays.
public class AnimatorInformation : Component, IInstrumentCustomData
{
    public Animator? Animator;

    /// Seconds from an event of the live to its state.
    public float Delay;
    public bool IsAutoPlay;
    public AutoPlaySetting AutoPlayData = new();

    protected override void OnCreated()
    {
        if (GameSync.IsValid && Animator.Exists())
            Animator.Object.Add<SyncSimpleAnimator>();
    }

    [Serializable]
    public class AutoPlaySetting
    {
        public string StateName = "Play";
    }
}

/// On a thing that stands like a human: the animator whose pose the live moves.
public class HumanPoseInformation : Component, IInstrumentCustomData
{
    public Animator? Animator;
}

/// Sounds that a model's motions tell by number.
public class AnimationEventReceiver : Component
{
    public event Action<int>? OnPlaySE;

    public void PlaySE(int id) => OnPlaySE?.Invoke(id);
}
