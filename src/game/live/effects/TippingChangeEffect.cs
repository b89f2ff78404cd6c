using Quorix;
using Quorix.AssetBundles;

namespace Brevant.Live;

/// <summary>An effect that hides a performer or her clothes while they change.</summary>
public class TippingChangeEffect : Component
{
    public const string kAssetName = "TippingChangeEffect",
        kBundleName = "Live/Effect/TippingEffect";
    const string kChangeTriggerEventName = "ChangeModel",
        kDestroyTriggerEventName = "Destroy";

    Animator m_Animator;
    AnimEventReceiver m_Receiver;

    /// <summary>The animator has a state for each value, with the same name.</summary>
    public enum eType
    {
        ChangeCostume = 0,
        ChangeAccessory = 1,
        RemoveAccessory = 2,
    }

    /// <summary>Completes when the effect covers the performer, or at once if the holder doesn't have the effect.</summary>
    public static IFuture<bool> Play(Holder? holder, eType type, Transform? parent, Transform? at)
    {
        var moment = new Future<bool>();
        if (holder?.LoadAsset(kAssetName) is SceneObject template && parent.Exists())
            template.Copy(parent.Object).Get<TippingChangeEffect>()!.Play(type, at, moment);
        else
            moment.Success(true);
        return moment;
    }

    void Play(eType type, Transform? at, Future<bool> moment)
    {
        if (at.Exists())
        {
            var constraint = Object.Add<Constraint>();
            constraint.Kind = ConstraintKind.Position;
            constraint.Sources.Add((at, 1));
        }
        m_Receiver.SetTrigger(name =>
        {
            if (name == kChangeTriggerEventName)
                moment.Success(true);
            else if (name == kDestroyTriggerEventName)
                Object.Destroy();
        });
        m_Animator.Play($"{type}");
    }
}
