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

/// <summary>Plays the sound of the ground, which all kinds of legs have in common.</summary>
public abstract class MapMoveSePlayer(MapCharacterMoveSe owner) : IMapMoveSePlayer
{
    ISoundPlayContext? m_Noise;

    protected MapCharacterMoveSe Owner => owner;
    protected bool IsMoving { get; private set; }

    public void StartMove()
    {
        StopAll();
        IsMoving = true;
        ChangeFieldType();
    }

    public virtual void Stop()
    {
        IsMoving = false;
        m_Noise?.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Noise = null;
    }

    public virtual void StopAll()
    {
        IsMoving = false;
        m_Noise?.Stop();
        m_Noise = null;
    }

    public virtual void ChangeFieldType()
    {
        if (!IsMoving)
            return;
        m_Noise?.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Noise = owner.NoiseSe is not SoundId.SE.None and var noise ? SoundManager.I.PlaySe(noise, loop: true) : null;
    }

    public abstract void ApplyPitch(float pitch);

    public virtual void Update() { }
}

/// <summary>Legs with a motor, whose sound runs as long as the robot moves.</summary>
public class MapMoveSePlayerEngine(MapCharacterMoveSe owner) : MapMoveSePlayer(owner)
{
    (SoundId.SE Id, ISoundPlayContext Sound)? m_Motor;

    public override void Stop()
    {
        base.Stop();
        m_Motor?.Sound.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Motor = null;
    }

    public override void StopAll()
    {
        base.StopAll();
        m_Motor?.Sound.Stop();
        m_Motor = null;
    }

    public override void ChangeFieldType()
    {
        base.ChangeFieldType();
        if (!IsMoving)
            return;
        var id = Owner.PickMoveSe();
        if (id == SoundId.SE.None || id == m_Motor?.Id)
            return;
        m_Motor?.Sound.FadeOut(MapCharacterMoveSe.StopDelay);
        m_Motor = (id, SoundManager.I.PlaySe(id, loop: true));
    }

    public override void ApplyPitch(float pitch)
    {
        if (m_Motor?.Sound is { } sound)
            sound.Pitch = pitch;
    }
}

/// <summary>Legs with feet: each step sounds when a foot touches the ground.</summary>
public class MapMoveSePlayerFoot(MapCharacterMoveSe owner, MapCharacter character) : MapMoveSePlayer(owner)
{
    float m_CurrentPitch = 1;
    int m_Steps;

    public override void ApplyPitch(float pitch) => m_CurrentPitch = pitch;

    /// <summary>Each loop of a walking motion begins when the left foot touches the ground; the right one follows after half of it.</summary>
    public override void Update()
    {
        if (!character.IsMove || character.CharaAnim?.Current() is not { Loops: true } stride)
            return;
        var steps = (int)(stride.NormalisedTime * 2);
        if (steps == m_Steps)
            return;
        m_Steps = steps;
        Play(Owner.PickMoveSe(), m_CurrentPitch);
    }

    static void Play(SoundId.SE id, float pitch)
    {
        if (id != SoundId.SE.None)
            SoundManager.I.PlaySe(id, pitch: pitch);
    }
}
