using Brevant.Live.Service;
using Engine;
using Quorix.SimpleEvent;

namespace LocalServers.Partner.Duels;

/// <summary>Moves the lever as a person does: first somewhere else, then to where it shall be, a little to and fro, and at last it presses the button.</summary>
sealed class LeverHand(IDispatcher dispatcher)
{
    const float Sway = 0.08f;

    Vector2 first,
        last;
    float length,
        time;

    public bool IsBusy { get; private set; }

    /// <param name="seconds">Until it presses.</param>
    public void Begin(Vector2 first, Vector2 last, float seconds)
    {
        this.first = first;
        this.last = last;
        length = seconds;
        time = 0;
        IsBusy = true;
        dispatcher.Dispatch(OneOnOneControllerEvent.StartInput, new OneOnOneControllerInputParam());
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        if (!IsBusy)
            return;
        time += Clock.Delta;
        var part = time / length;
        dispatcher.Dispatch(OneOnOneControllerEvent.UpdateInput, At(part));
        if (part < 1)
            return;
        IsBusy = false;
        dispatcher.Dispatch(OneOnOneControllerEvent.ClickButton);
    }

    OneOnOneControllerInputParam At(float part)
    {
        const float Found = 0.45f,
            Sure = 0.8f;
        var place =
            part < Found
                ? Vector2.Lerp(default, first, Smooth(part / Found))
                : Vector2.Lerp(first, last, Smooth((part - Found) / (Sure - Found)));
        if (part < Sure)
            place += Sway * new Vector2(MathF.Sin(time * 2.3f), MathF.Sin(time * 1.7f));
        place = Vector2.Clamp(place, -Vector2.One, Vector2.One);
        return new OneOnOneControllerInputParam { InputX = place.X, InputY = place.Y };
    }

    static float Smooth(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }
}
