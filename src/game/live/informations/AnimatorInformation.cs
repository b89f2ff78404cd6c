using Brevant.Realtime;

namespace Brevant.Share;

/// <summary>Marks a stage object's animator, whose states the live plays.</summary>
public class AnimatorInformation : Component, IInstrumentCustomData
{
    public Animator? Animator;

    /// <summary>Seconds from an event of the live to its state.</summary>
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

/// <summary>Marks the animator of a humanoid object, whose pose the live sets.</summary>
public class HumanPoseInformation : Component, IInstrumentCustomData
{
    public Animator? Animator;
}

/// <summary>Sounds that a model's motions tell by number.</summary>
public class AnimationEventReceiver : Component
{
    public event Action<int>? OnPlaySE;

    public void PlaySE(int id) => OnPlaySE?.Invoke(id);
}
