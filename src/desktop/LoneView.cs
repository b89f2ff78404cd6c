using System.Collections;
using Brevant;
using Engine;

namespace Desktop;

/// <summary>Shows a part of the game alone, as soon as the game can load it: a dungeon, the country, or the field's squares.</summary>
sealed class LoneView : Component
{
    Action open = null!;

    public static void Show(Action open)
    {
        var view = new SceneObject("LoneView").Add<LoneView>();
        view.Object.KeepAcrossScenes();
        view.open = open;
        view.Run(view.Open());
    }

    IEnumerator Open()
    {
        yield return WaitFor.Until(() => ResourceManager.IsValid() && ResourceManager.I.Initialized);
        open();
        // the game's own screens stay away
        while (true)
        {
            foreach (
                var canvas in EngineScene
                    .All.SelectMany(scene => scene.Roots)
                    .Where(root => root.Get<FieldPointTool>() is null)
                    .SelectMany(root => root.GetAllInChildren<Canvas>())
            )
                canvas.Enabled = false;
            yield return null;
        }
    }
}
