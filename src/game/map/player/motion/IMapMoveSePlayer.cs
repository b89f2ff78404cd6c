using Brevant;
using Quorix.Pelloma.Media;

/// <summary>Plays the sounds of the legs as they move.</summary>
public interface IMapMoveSePlayer
{
    void StartMove();

    /// <summary>Fades the sounds out.</summary>
    void Stop();
    void StopAll();

    /// <summary>Called when the kind of ground below the robot has changed.</summary>
    void ChangeFieldType();
    void ApplyPitch(float pitch);
    void Update() { }
}

/// <summary>Legs with a motor, whose sound and that of the ground run as long as the robot moves.</summary>
public class MapMoveSePlayerEngine(MapCharacterMoveSe owner) : IMapMoveSePlayer
{
    (SoundId.SE Id, ISoundPlayContext Sound)? m_Motor;
    ISoundPlayContext? m_Noise;
    bool m_IsMoving;

    public void StartMove()
    {
        StopAll();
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

    public void StopAll()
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

/// <summary>Legs with feet: each step, and the ground below it, sound when a foot touches down.</summary>
public class MapMoveSePlayerFoot(MapCharacterMoveSe owner, MapCharacter character) : IMapMoveSePlayer
{
    readonly List<ISoundPlayContext> m_Sounds = [];
    float m_CurrentPitch = 1;
    int m_Steps;

    public void StartMove() { }

    public void Stop() { }

    public void StopAll() => m_Sounds.ForEach(static sound => sound.Stop());

    public void ChangeFieldType() { }

    public void ApplyPitch(float pitch) => m_CurrentPitch = pitch;

    /// <summary>Each loop of a walking motion begins when the left foot touches the ground; the right one follows after half of it.</summary>
    public void Update()
    {
        if (!character.IsMove || character.CharaAnim?.Current() is not { Loops: true } stride)
            return;
        var steps = (int)(stride.NormalisedTime * 2);
        if (steps == m_Steps)
            return;
        m_Steps = steps;
        m_Sounds.Clear();
        Play(owner.PickMoveSe(), m_CurrentPitch);
        Play(owner.NoiseSe, 1);
    }

    void Play(SoundId.SE id, float pitch)
    {
        if (id == SoundId.SE.None)
            return;
        var sound = SoundManager.I.PlaySe(id, pitch: pitch);
        sound.FadeOut(owner.FadeOutInterval);
        m_Sounds.Add(sound);
    }
}
