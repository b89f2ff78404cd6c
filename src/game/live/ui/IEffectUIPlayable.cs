using System.Globalization;
using Brevant.UI;

namespace Brevant.Live;

/// <summary>A part of an effect that needs what the effect was shown with.</summary>
public interface IEffectUIPlayable
{
    void OnPlay(object? userParam);
}

/// <summary>Shows the number that the effect was shown with, on the number widget beside it or as a text.</summary>
public class UIEffectNumberPlayable : Component, IEffectUIPlayable
{
    public void OnPlay(object? userParam)
    {
        if (!int.TryParse(userParam?.ToString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            return;
        if (Object.TryGet<IUINumber>(out var widget))
            widget.Set(number);
        else if (Object.TryGet<Text>(out var text))
            text.Value = $"+{number}";
    }
}
