using Brevant;
using Quorix.Pelloma.Media;

/// <summary>The sound of legs that glide over water, louder in bends.</summary>
public class MapRoboTurnSE(MapCharacter character)
{
    /// <summary>Seconds.</summary>
    const float FadeTime = 0.3f;

    /// <summary>While the sound of a bend is louder than this, the next bend plays none.</summary>
    const float Quiet = 0.1f;

    ISoundPlayContext? m_TurnSE,
        m_ContinuousSE;

    public void OnAnimTriggerEvent(string trigger)
    {
        if (!character.IsMove || m_TurnSE is { IsLoadedAndPlaying: true } && m_TurnSE.OutPutVol >= Quiet)
            return;
        if (trigger == "PlayJetSkiAnimSE")
            m_ContinuousSE = Begin(SoundId.SE.RoboMotionJetSki);
        else if (trigger == "Turn")
            m_TurnSE = Begin(SoundId.SE.RoboMotionJetTurn);
    }

    ISoundPlayContext Begin(SoundId.SE sound)
    {
        m_ContinuousSE?.FadeOut(FadeTime);
        return SoundManager.I.PlaySe(sound);
    }

    public void Stop()
    {
        m_TurnSE?.FadeOut(FadeTime);
        m_ContinuousSE?.FadeOut(FadeTime);
        m_TurnSE = m_ContinuousSE = null;
    }
}
