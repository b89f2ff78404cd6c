using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Plays what the robot's motions ask for: their event "PlaySE" has the number of a sound, or several of which one is taken; 0 is silence. "StopSE" ends sounds that still play.</summary>
public class RoboAnimPlaySE : Component, IMotionEventReceiver
{
    /// <summary>Numbers of sounds that are loaded with the model, so that they come in time.</summary>
    string[] m_LoadSeIds = [];

    readonly List<(int Id, ISoundPlayContext Sound)> m_Playing = [];

    protected virtual bool CanPlay => Enabled;

    protected override void OnCreated()
    {
        foreach (var text in m_LoadSeIds)
            if (int.TryParse(text, out var id))
                SoundManager.I.LoadSe((SoundId.SE)id);
            else
                AppLog.Map.Error("RoboAnimPlaySEにささっているSeのIdが不正です");
    }

    void IMotionEventReceiver.OnMotionEvent(in MotionEvent motionEvent)
    {
        if (motionEvent.Name == "PlaySE")
            PlaySE(motionEvent.Text);
        else if (motionEvent.Name == "StopSE")
            StopSE(motionEvent.Text);
    }

    void PlaySE(string text)
    {
        int[] ids = [.. Ids(text)];
        if (!CanPlay || ids.Length == 0 || ids[Dice.Random.Next(ids.Length)] is not (> 0 and var chosen))
            return;
        m_Playing.RemoveAll(static entry => !entry.Sound.IsValid());
        m_Playing.Add((chosen, SoundManager.I.PlaySe((SoundId.SE)chosen)));
    }

    void StopSE(string text)
    {
        foreach (var id in Ids(text))
        foreach (var (_, sound) in m_Playing.FindAll(entry => entry.Id == id))
            sound.Stop();
    }

    /// <summary>What is no number is left out.</summary>
    static IEnumerable<int> Ids(string text) =>
        text.Split(',').Select(part => int.TryParse(part, out var id) ? id : -1).Where(id => id >= 0);
}
