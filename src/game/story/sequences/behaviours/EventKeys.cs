using Quorix.Sequences;

namespace Quorix.Sequences.Example
{
    /// <summary>Implemented by user data that wants to know by name when a key fires.</summary>
    public interface IHandleKeyEvent
    {
        Action<string>? OnFireKey { get; }
    }

    public class EventKeyBehaviour : KeyBehaviour
    {
        public string keyName = "";

        public override void OnFire() => (UserData as IHandleKeyEvent)?.OnFireKey?.Invoke(keyName);
    }
}

namespace Brevant.Sequence
{
    public enum LiveTrackEvent
    {
        None = 0,
        In = 1,
        End = 2,
        Delete = 3,
    }

    /// <summary>Implemented by user data that wants to know when an effect of a stage starts and ends.</summary>
    public interface ILiveTrackEventHandler
    {
        Action<LiveTrackEvent>? OnEvent { get; set; }
    }

    public interface IPlaySoundEventHandler
    {
        Action<int>? OnPlaySe { get; set; }
    }

    public class LiveTrackEventKey : KeyBehaviour
    {
        public LiveTrackEvent m_Event;

        public override void OnFire()
        {
            if (m_Event != LiveTrackEvent.None)
                (UserData as ILiveTrackEventHandler)?.OnEvent?.Invoke(m_Event);
        }
    }

    public class PlaySoundEventKey : KeyBehaviour
    {
        /// <summary>0 for none.</summary>
        public int m_SoundId;

        public override void OnFire()
        {
            if (m_SoundId != 0)
                (UserData as IPlaySoundEventHandler)?.OnPlaySe?.Invoke(m_SoundId);
        }
    }
}
