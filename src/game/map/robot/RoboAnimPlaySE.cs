using System.Globalization;

namespace Brevant;

/// <summary>Plays what the robot's motions ask for: their event "PlaySE" has the number of a sound, or several of which one is taken; 0 is silence.</summary>
public class RoboAnimPlaySE : Component, IMotionEventReceiver
{
    protected virtual bool CanPlay => Enabled;

    void IMotionEventReceiver.OnMotionEvent(in MotionEvent motionEvent)
    {
        if (motionEvent.Name != "PlaySE" || !CanPlay)
            return;
        var ids = motionEvent.Text.Split(',');
        var chosen = int.Parse(ids[Dice.Random.Next(ids.Length)], CultureInfo.InvariantCulture);
        if (chosen > 0)
            SoundManager.I.PlaySe((SoundId.SE)chosen);
    }
}
