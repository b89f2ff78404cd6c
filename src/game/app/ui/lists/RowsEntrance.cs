using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Stands beside a `ScrollArea` of an animated list: the first cells that it shows come in one after another, later ones are there at once. All leave together.</summary>
public sealed class RowsEntrance : Component
{
    const float Between = 0.04f,
        Seconds = 0.2f,
        LeavingSeconds = 0.1f;

    /// <summary>Cells further down are out of sight.</summary>
    const int MostCells = 18;

    SceneObject Content => Object.Get<ScrollArea>()!.Content.Object;

    protected override void OnCreated() => Run(Enter());

    IEnumerator Enter()
    {
        var content = Content;
        yield return WaitFor.Until(() => Shown(content).Any());
        var cells = Shown(content)
            .OrderByDescending(cell => MathF.Round(cell.Transform.LocalPosition.Y))
            .ThenBy(cell => cell.Transform.LocalPosition.X)
            .Take(MostCells)
            .ToArray();
        for (var i = 0; i < cells.Length; i++)
        {
            var look = LookOf(cells[i]);
            var alpha = look.Alpha;
            look.Alpha = 0;
            Fade(look, 0, alpha, Seconds).Delay(i * Between);
        }
    }

    [EventHandler(UIListAnimation.Event.CloseItem)]
    void Leave() => Fade(LookOf(Content), 1, 0, LeavingSeconds);

    [EventHandler(UIListAnimation.Event.OpenAllItem)]
    void ComeBack() => Fade(LookOf(Content), 0, 1, Seconds);

    static Tween Fade(CanvasGroup look, float from, float to, float seconds) =>
        Tween.Value(from, to, seconds, now => look.Alpha = now, look).Ease(Easing.OutQuad).InRealTime();

    static CanvasGroup LookOf(SceneObject thing) => thing.Get<CanvasGroup>() ?? thing.Add<CanvasGroup>();

    static IEnumerable<SceneObject> Shown(SceneObject content) => content.Children.Where(cell => cell.ActiveSelf);
}
