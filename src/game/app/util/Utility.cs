using System.Collections;
using System.Security.Cryptography;

namespace Brevant;

public static class Utility
{
    const string PASSWORD_CHARS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Returns random letters and digits that nobody can guess.</summary>
    public static string GenerateRandomString(int size) =>
        RandomNumberGenerator.GetString(PASSWORD_CHARS, Math.Max(0, size));

    /// <summary>The copy keeps the template's name.</summary>
    public static SceneObject Instantiate(SceneObject template, Transform parent)
    {
        var copy = template.Copy(parent);
        copy.Name = template.Name;
        return copy;
    }

    /// <summary>Colours copies of the object's materials, which are listed.</summary>
    public static void ApplyColor(SceneObject obj, string propertyName, Color color, out List<Material> materials)
    {
        materials =
        [
            .. obj.GetAllInChildren<Renderer>(inactiveToo: true).SelectMany(renderer => renderer.OwnMaterials),
        ];
        foreach (var material in materials)
            material.Values.Set(propertyName, color);
    }

    /// <summary>Makes the scene the active one, in which new objects are created, once it is loaded.</summary>
    public static IEnumerator SetActiveScene(EngineScene? scene)
    {
        if (scene is null)
            yield break;
        while (!scene.IsLoaded)
            yield return null;
        EngineScene.Active = scene;
    }

    public static IEnumerator SetActiveSceneByName(string name) => SetActiveScene(EngineScene.Find(name));

    public static void SetActiveSceneImmediately(EngineScene? scene)
    {
        if (scene is { IsLoaded: true })
            EngineScene.Active = scene;
    }

    /// <summary>The names from below the root down to the target: "B/C". Objects are the same for two players when these are.</summary>
    public static string GetHierarchyPath(SceneObject root, SceneObject target)
    {
        var path = target.Name;
        for (var above = target.Parent; above is not null && above.Name != root.Name; above = above.Parent)
            path = $"{above.Name}/{path}";
        return path;
    }
}
