using System.Collections;

/// <summary>The rake that clears the table: it takes along all lost chips on its way.</summary>
public class MapMiniGameCasinoRefresh : Component
{
    /// <summary>Where it begins and ends, in units of the table, and how long it takes. At the end its handle has left the screen too.</summary>
    const float From = -60,
        To = 1020,
        Seconds = 1.2f;

    public IEnumerator Sweep(UIMapMiniGameCasinoBetChip[] lost)
    {
        var rake = Object.Get<Box>()!;
        Object.ActiveSelf = true;
        Object.Order = Object.Parent!.Children.Count - 1;
        yield return Tween
            .Value(
                From,
                To,
                Seconds,
                x =>
                {
                    rake.Anchored = rake.Anchored with { X = x };
                    foreach (var chips in lost)
                        chips.Push(x);
                },
                this
            )
            .Ease(Easing.InOutQuad);
        Object.ActiveSelf = false;
        foreach (var chips in lost)
            chips.Object.Destroy();
    }
}
