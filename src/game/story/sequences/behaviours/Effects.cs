/*
 * Ties particle effects to a cut-scene's time, speed and pauses. EffectTrackBehaviour resolves an
 * effect that is already in the scene and holds the pause state; InstanceEffectClipBehaviour and
 * EffectActivationClipBehaviour reach that effect through their track, to play it or to switch its
 * object. EffectClipBehaviour needs no such track, since it makes its own copy from a template and
 * destroys it when the clip ends.
 */
using Quorix.Sequences;

namespace Brevant.Sequence
{
    /// <summary>An effect that stands in the scene.</summary>
    public class EffectTrackBehaviour : TrackBehaviour
    {
        public Binding m_TargetBinding;
        public bool m_WithChildren = true;

        public Particles? Particle { get; private set; }
        public bool WithChildren => m_WithChildren;
        /// <summary>
        /// Clips read this to decide whether an effect they start or move in time should run or
        /// stand still.
        /// </summary>
        public bool IsPause { get; set; }

        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
            Particle = resolver.Resolve<Particles>(m_TargetBinding);

        public override void OnPlay()
        {
            IsPause = false;
            if (Particle.Exists())
                Particle.Play(m_WithChildren);
        }

        public override void OnPause()
        {
            IsPause = true;
            // An effect that isn't playing is left alone, so that OnResume, which restarts only
            // paused ones, doesn't start it.
            if (Particle.Exists() && Particle.IsPlaying)
                Particle.Pause(m_WithChildren);
        }

        public override void OnResume()
        {
            IsPause = false;
            if (Particle.Exists() && Particle.IsPaused)
                Particle.Play(m_WithChildren);
        }

        public override void OnStop() => IsPause = false;

        public override void OnSetSpeed(float speed)
        {
            if (Particle.Exists())
                Particle.Speed = speed;
        }
    }

    /// <summary>Plays the track's effect while it lasts.</summary>
    public class InstanceEffectClipBehaviour : ClipBehaviour
    {
        /// <summary>The effect's object is hidden before and after the clip.</summary>
        public bool m_ChangeGameActive = true;
        EffectTrackBehaviour? m_EffectTrackBehaviour;
        float speed = 1;

        public bool IsPause => m_EffectTrackBehaviour?.IsPause == true;

        /// <summary>
        /// Checked at every use, since the effect can be destroyed during the play; null then makes
        /// the clip's steps do nothing.
        /// </summary>
        Particles? Particle => m_EffectTrackBehaviour?.Particle is { } effect && effect.Exists() ? effect : null;
        bool WithChildren => m_EffectTrackBehaviour?.WithChildren == true;

        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track)
        {
            m_EffectTrackBehaviour = track as EffectTrackBehaviour;
            // Hides the effect from the moment the play is set up, not only from the clip's first
            // end.
            Show(false);
        }

        public override void OnBegin()
        {
            Show(true);
            PlayParticle();
        }

        public override void OnSetTime(float time)
        {
            // Divides by the playing speed, which the track also sets on the effect: at speed 2,
            // clip time 3 is simulated as 1.5.
            Particle?.Simulate(time / speed, childrenToo: WithChildren);
            // Brings the effect back to playing or paused, as the track's state demands, after the
            // simulation.
            PlayParticle();
        }

        public override void OnSetSpeed(float speed) => this.speed = speed;

        /// <summary>
        /// The particles aren't stopped here, so without m_ChangeGameActive the effect goes on as
        /// it is after the clip.
        /// </summary>
        public override void OnEnd() => Show(false);

        void Show(bool isShown)
        {
            if (m_ChangeGameActive && Particle is { } effect)
                effect.Object.ActiveSelf = isShown;
        }

        void PlayParticle()
        {
            if (Particle is not { } effect)
                return;
            // Acts only when the effect's state differs from the track's, so repeated calls don't
            // restart one that already plays.
            if (!IsPause && !effect.IsPlaying)
                effect.Play(WithChildren);
            else if (IsPause && !effect.IsPaused)
                effect.Pause(WithChildren);
        }
    }

    /// <summary>Shows or hides the object of the track's effect.</summary>
    public class EffectActivationClipBehaviour : ClipBehaviour
    {
        public bool m_Active = true;
        EffectTrackBehaviour? m_Track;

        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
            m_Track = track as EffectTrackBehaviour;

        public override void OnBegin() => SetActive(m_Active);

        /// <summary>
        /// Sets the opposite of m_Active, whatever the object's state was before the clip.
        /// </summary>
        public override void OnEnd() => SetActive(!m_Active);

        void SetActive(bool isShown)
        {
            if (m_Track?.Particle is { } effect && effect.Exists())
                effect.Object.ActiveSelf = isShown;
        }
    }
}

namespace Quorix.Sequences.Example
{
    /// <summary>Creates an effect at the clip's start and destroys it at the end.</summary>
    public class EffectClipBehaviour : ClipBehaviour
    {
        public Binding parentBinding;
        public Particles? particleTemplate;
        Transform? parent;
        Particles? particleInstance;
        /// <summary>
        /// Kept because the speed can be set while no instance exists; OnBegin applies it to the
        /// new one.
        /// </summary>
        float speed = 1;

        public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
            parent = resolver.Resolve<Transform>(parentBinding);

        public override void OnBegin()
        {
            // Without a living parent or a template there is no instance, and the other steps then
            // skip their work.
            particleInstance = parent.Exists() ? particleTemplate?.Copy(parent) : null;
            OnSetSpeed(speed);
        }

        public override void OnSetSpeed(float speed)
        {
            this.speed = speed;
            if (particleInstance.Exists())
                particleInstance.Speed = speed;
        }

        public override void OnSetTime(float time)
        {
            // Uses clip time divided by speed, as the instance itself runs at that speed: time 3
            // at speed 2 gives 1.5.
            if (particleInstance.Exists())
                particleInstance.Simulate(time / speed);
        }

        public override void OnEnd()
        {
            if (particleInstance.Exists())
                particleInstance.Object.Destroy();
            // Forgets the destroyed copy, so that the clip can begin again with a fresh one.
            particleInstance = null;
        }
    }
}
