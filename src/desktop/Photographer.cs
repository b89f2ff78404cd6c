/*
 * Each call of Take starts a coroutine on a scene object of its own, which captures the screen
 * when the frame has ended, writes it as PNG and destroys that object.
 */
using System.Collections;
using Engine;

namespace Desktop;

/// <summary>Writes the picture of the current frame into a file.</summary>
sealed class Photographer : Component
{
    public static void Take(string file)
    {
        var photographer = new SceneObject("Photographer").Add<Photographer>();
        photographer.Run(photographer.TakeAfterDrawing(file));
    }

    IEnumerator TakeAfterDrawing(string file)
    {
        yield return Engine.WaitFor.EndOfFrame;
        var picture = Screen.Capture();
        // The full path comes first, because a bare file name has an empty folder name, which
        // CreateDirectory refuses.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, picture.ToPng());
        picture.Free();
        Object.Destroy();
    }
}
