using Brevant.Audio;

namespace Brevant;

public static partial class MainMixer
{
    /// Controls the game's mixer by these names.
    public sealed class Control(Mixer mixer)
    {
        public Snapshot CurrentSnapshot { get; private set; } = Snapshot.Default;

        public void ApplyParam(Param param, float value)
        {
            if (param != Param.None)
                mixer.SetValue(param.ToString(), value);
        }

        /// Resets all parameters that were applied.
        public void ClearParams()
        {
            foreach (var param in Enum.GetNames<Param>())
                mixer.ClearValue(param);
        }

        /// Does nothing when the mixer is at this snapshot already.
        public void TransitionTo(Snapshot snapshot, float duration)
        {
            if (snapshot == CurrentSnapshot)
                return;
            CurrentSnapshot = snapshot;
            mixer.Snapshot(snapshot.ToString())?.MoveTo(duration);
        }

        /// Mixes several snapshots; afterwards the mixer is at none of them.
        public void TransitionTo(Snapshot[] snapshots, float[] weights, float duration)
        {
            CurrentSnapshot = Snapshot.None;
            AudioUtility.TransitionTo(
                mixer,
                Array.ConvertAll(snapshots, snapshot => snapshot.ToString()),
                weights,
                duration
            );
        }

        /// Returns null for `None`.
        public MixerGroup? GetMixerGroup(Group group) =>
            group == Group.None ? null : AudioUtility.GetGroup(mixer, group.ToString());
    }
}
