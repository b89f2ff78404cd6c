using System.Collections;

namespace Brevant;

/// <summary>Stands beside a `ScrollArea`: the first rows that it shows come in one after another. Later ones are there at once.</summary>
public sealed class RowsEntrance : Component
{
    const float Between = 0.06f,
        Seconds = 0.2f;

    /// <summary>Rows further down are out of sight.</summary>
    const int MostRows = 12;

    protected override void OnCreated() => Run(Enter());

    IEnumerator Enter()
    {
        var content = Object.Get<ScrollArea>()!.Content.Object;
        yield return WaitFor.Until(() => Shown(content).Any());
        var rows = Shown(content)
            .GroupBy(cell => MathF.Round(cell.Transform.LocalPosition.Y))
            .OrderByDescending(row => row.Key)
            .Take(MostRows)
            .ToArray();
        for (var i = 0; i < rows.Length; i++)
            foreach (var cell in rows[i])
            {
                var look = cell.Get<CanvasGroup>() ?? cell.Add<CanvasGroup>();
                var alpha = look.Alpha;
                look.Alpha = 0;
                Tween
                    .To(() => 0, now => look.Alpha = now, alpha, Seconds, look)
                    .Delay(i * Between)
                    .Ease(Easing.OutQuad);
            }
    }

    static IEnumerable<SceneObject> Shown(SceneObject content) => content.Children.Where(cell => cell.ActiveSelf);
}
