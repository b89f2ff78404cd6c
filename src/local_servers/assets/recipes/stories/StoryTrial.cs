using System.Text;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>A story's text as a script, while somebody still writes it.</summary>
public sealed class StoryTrial(string contentFolder)
{
    string[] last = [];

    /// <summary>The script from the first scene that has changed since the last call. An error tells what is wrong in the text.</summary>
    public byte[] Write(string text)
    {
        var content = new ContentFolder(contentFolder);
        var cast = StoryCast.Read(content).ToDictionary(who => who.Name);
        var readings = Readings.From(content.Table("readings"));
        var scenes = StoryText.Read(text).SelectMany(piece => piece.Scenes).ToList();
        if (scenes.Count == 0)
            throw new FormatException("there is no scene");
        var written = scenes.ConvertAll(scene => StoryRecipe.Json(new StoryScript(cast, readings.Read).Write([scene])));
        var changed = Math.Max(0, written.FindIndex(scene => !last.Contains(scene)));
        last = [.. written];
        return Encoding.UTF8.GetBytes(StoryRecipe.Json(new StoryScript(cast, readings.Read).Write(scenes[changed..])));
    }
}
