/*
 * Switches scene objects on and off in step with clips. ActivationClipBehaviour takes its object
 * from the track, which resolves it once for its clips, whereas MultiActivationClipBehaviour
 * resolves a binding of its own and so can serve different objects on one track.
 */
using Quorix.Sequences;

namespace Quorix.Sequences.Example
{
    public class ActivationTrackBehaviour : TrackBehaviour
    {
        public Binding targetObjectBinding;

        public SceneObject? TargetObject { get; private set; }

        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
            TargetObject = resolver.Resolve<SceneObject>(targetObjectBinding);
    }

    /// <summary>Shows or hides the track's object while it lasts.</summary>
    public class ActivationClipBehaviour : ClipBehaviour
    {
        public bool isActive = true;
        SceneObject? targetObject;

        /// <summary>
        /// On another kind of track the object stays null and the clip does nothing.
        /// </summary>
        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
            targetObject = (track as ActivationTrackBehaviour)?.TargetObject;

        public override void OnBegin() => SetActive(isActive);

        /// <summary>
        /// Sets the opposite of isActive, not the state from before the clip: with isActive false,
        /// the object is visible afterwards even if it was hidden earlier.
        /// </summary>
        public override void OnEnd() => SetActive(!isActive);

        void SetActive(bool isShown)
        {
            if (targetObject.Exists())
                targetObject.ActiveSelf = isShown;
        }
    }
}

namespace Brevant.Sequence
{
    /// <summary>Shows the clip's own object; with `isAlive` it stays visible afterwards.</summary>
    public class MultiActivationClipBehaviour : ClipBehaviour
    {
        public Binding objectBinding;
        public bool isAlive;
        SceneObject? targetObject;

        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
            targetObject = resolver.Resolve<SceneObject>(objectBinding);

        public override void OnBegin()
        {
            if (targetObject.Exists())
                targetObject.ActiveSelf = true;
        }

        public override void OnEnd()
        {
            // The object may have been destroyed while the clip ran.
            if (targetObject.Exists() && !isAlive)
                targetObject.ActiveSelf = false;
        }
    }
}
