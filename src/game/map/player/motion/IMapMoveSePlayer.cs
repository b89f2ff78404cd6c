using Brevant;
using Quorix.Pelloma.Media;

/// <summary>Plays the sounds of the legs as they move.</summary>
public interface IMapMoveSePlayer
{
    void StartMove();

    /// <summary>Fades the sounds out.</summary>
    void Stop();

    /// <summary>Ends the sounds at once; the legs are gone.</summary>
    void OnDestroy();

    /// <summary>Called when the kind of ground below the robot has changed.</summary>
    void ChangeFieldType();
    void ApplyPitch(float pitch);
}

/// <summary>Legs with a motor, whose sound and that of the ground run as long as the robot moves.</summary>
public class MapMoveSePlayerEngine(MapCharacterMoveSe owner) : IMapMoveSePlayer
{
    (SoundId.SE Id, ISoundPlayContext Sound)? m_Motor;
    ISoundPlayContext? m_Noise;
    bool m_IsMoving;

    public void StartMove()
    {
        OnDestroy();
        m_IsMoving = true;
        ChangeFieldType();
    }

    public void Stop()
    {
        m_IsMoving = false;
        m_Noise?.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Motor?.Sound.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Noise = null;
        m_Motor = null;
    }

    public void OnDestroy()
    {
        m_IsMoving = false;
        m_Noise?.Stop();
        m_Motor?.Sound.Stop();
        m_Noise = null;
        m_Motor = null;
    }

    public void ChangeFieldType()
    {
        if (!m_IsMoving)
            return;
        m_Noise?.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Noise = owner.NoiseSe is not SoundId.SE.None and var noise ? SoundManager.I.PlaySe(noise, loop: true) : null;
        var id = owner.PickMoveSe();
        if (id == SoundId.SE.None || id == m_Motor?.Id)
            return;
        m_Motor?.Sound.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Motor = (id, SoundManager.I.PlaySe(id, loop: true));
    }

    public void ApplyPitch(float pitch)
    {
        if (m_Motor?.Sound is { } sound)
            sound.Pitch = pitch;
    }
}

/// <summary>Legs with feet: each step, and the ground below it, sound when the walking motion says that a foot touches down.</summary>
public class MapMoveSePlayerFoot : IMapMoveSePlayer
{
    readonly MapCharacterMoveSe m_Owner;
    readonly AnimEventReceiver m_AnimReceiver;
    readonly List<ISoundPlayContext> m_Sounds = [];
    float m_CurrentPitch = 1;

    public MapMoveSePlayerFoot(MapCharacterMoveSe owner, AnimEventReceiver receiver)
    {
        m_Owner = owner;
        m_AnimReceiver = receiver;
        receiver.SetTrigger(OnTrigger);
    }

    public void StartMove() { }

    public void Stop() { }

    public void OnDestroy()
    {
        m_AnimReceiver.UnsetTrigger(OnTrigger);
        m_Sounds.ForEach(static sound => sound.Stop());
    }

    public void ChangeFieldType() { }

    public void ApplyPitch(float pitch) => m_CurrentPitch = pitch;

    void OnTrigger(string moment)
    {
        if (moment != "OnFoot")
            return;
        m_Sounds.Clear();
        Play(m_Owner.PickMoveSe(), m_CurrentPitch);
        Play(m_Owner.NoiseSe, 1);
    }

    void Play(SoundId.SE id, float pitch)
    {
        if (id == SoundId.SE.None)
            return;
        var sound = SoundManager.I.PlaySe(id, pitch: pitch);
        sound.FadeOut(m_Owner.FadeOutInterval);
        m_Sounds.Add(sound);
    }
}
