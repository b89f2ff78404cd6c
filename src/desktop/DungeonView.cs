using System.Collections;
using Brevant;
using Engine;

namespace Desktop;

/// Shows a dungeon alone, as soon as the game can load it.
sealed class DungeonView : Component
{
    int type;

    public static void Show(int type) => new SceneObject("DungeonView").Add<DungeonView>().Begin(type);

    void Begin(int dungeon)
    {
        Object.KeepAcrossScenes();
        type = dungeon;
        Run(Open());
    }

    IEnumerator Open()
    {
        yield return WaitFor.Until(() => ResourceManager.IsValid() && ResourceManager.I.Initialized);
        MapDungeonTester.Show(type);
        // the game's own screens stay away
        while (true)
        {
            foreach (
                var canvas in EngineScene
                    .All.SelectMany(scene => scene.Roots)
                    .SelectMany(root => root.GetAllInChildren<Canvas>())
            )
                canvas.Enabled = false;
            yield return null;
        }
    }
}
