using Quorix.Sequences;

namespace Quorix.Sequences.Example
{
    /// <summary>Who plays a sequence hears its keys by name.</summary>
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

    /// <summary>Who plays an effect of a stage hears when it comes and goes.</summary>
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
