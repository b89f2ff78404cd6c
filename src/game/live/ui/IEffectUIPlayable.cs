using System.Globalization;
using Brevant.UI;

namespace Brevant.Live;

/// A part of an effect that needs what the effect was shown with.
public interface IEffectUIPlayable
{
    void OnPlay(object? userParam);
}

/// Shows the number that the effect was shown with, on the number widget beside it.
public class UIEffectNumberPlayable : Component, IEffectUIPlayable
{
    public void OnPlay(object? userParam)
    {
        if (
            Object.TryGet<IUINumber>(out var widget)
            && int.TryParse(userParam?.ToString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
        )
            widget.Set(number);
    }
}
