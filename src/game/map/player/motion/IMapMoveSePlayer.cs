using Brevant;
using Quorix.Pelloma.Media;

/// How the sounds of legs follow their movement.
public interface IMapMoveSePlayer
{
    void StartMove();

    /// They fade away.
    void Stop();
    void StopAll();

    /// The ground is another one.
    void ChangeFieldType();
    void ApplyPitch(float pitch);
    void Update() { }
}

/// A motor: it runs as long as the robot moves, and the ground's noise with it.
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
        m_Motor?.Sound.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Noise?.FadeOut(MapCharacterMoveSe.StopDelay);
        (m_Motor, m_Noise) = (null, null);
    }

    public void StopAll()
    {
        m_IsMoving = false;
        m_Motor?.Sound.Stop();
        m_Noise?.Stop();
        (m_Motor, m_Noise) = (null, null);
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

/// Feet: each step sounds when it touches the ground.
public class MapMoveSePlayerFoot(MapCharacterMoveSe owner, MapCharacter character) : IMapMoveSePlayer
{
    float m_CurrentPitch = 1;
    int m_Steps;

    public void StartMove() { }

    public void Stop() { }

    public void StopAll() { }

    public void ChangeFieldType() { }

    public void ApplyPitch(float pitch) => m_CurrentPitch = pitch;

    /// A stride of any pace begins with the touch of the left foot; the right one follows halfway.
    public void Update()
    {
        if (!character.IsMove || character.CharaAnim?.Current() is not { Loops: true } stride)
            return;
        var steps = (int)(stride.NormalisedTime * 2);
        if (steps == m_Steps)
            return;
        m_Steps = steps;
        Play(owner.PickMoveSe(), m_CurrentPitch);
    }

    static void Play(SoundId.SE id, float pitch)
    {
        if (id != SoundId.SE.None)
            SoundManager.I.PlaySe(id, pitch: pitch);
    }
}
