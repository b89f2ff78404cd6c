using Brevant.Audio;

namespace Brevant;

public static partial class MainMixer
{
    /// <summary>Controls the game's mixer by these names.</summary>
    public sealed class Control(Mixer mixer)
    {
        public Snapshot CurrentSnapshot { get; private set; } = Snapshot.Default;

        public void ApplyParam(Param param, float value)
        {
            if (param != Param.None)
                mixer.SetValue(param.ToString(), value);
        }

        /// <summary>Resets all parameters that were applied.</summary>
        public void ClearParams()
        {
            foreach (var param in Enum.GetNames<Param>())
                mixer.ClearValue(param);
        }

        /// <summary>Does nothing when the mixer is at this snapshot already.</summary>
        public void TransitionTo(Snapshot snapshot, float duration)
        {
            if (snapshot == CurrentSnapshot)
                return;
            CurrentSnapshot = snapshot;
            mixer.Snapshot(snapshot.ToString())?.MoveTo(duration);
        }

        /// <summary>Mixes several snapshots; afterwards the mixer is at none of them.</summary>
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

        /// <summary>Returns null for `None`.</summary>
        public MixerGroup? GetMixerGroup(Group group) =>
            group == Group.None ? null : AudioUtility.GetGroup(mixer, group.ToString());
    }
}
