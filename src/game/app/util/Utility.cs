using System.Security.Cryptography;

namespace Brevant;

public static class Utility
{
    const string PASSWORD_CHARS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// Letters and digits that nobody can guess.
    public static string GenerateRandomString(int size) => RandomNumberGenerator.GetString(PASSWORD_CHARS, Math.Max(0, size));

    /// The names from below the root down to the target: "B/C". Objects are the same for two players when these are.
    public static string GetHierarchyPath(SceneObject root, SceneObject target)
    {
        var path = target.Name;
        for (var above = target.Parent; above != null && above.Name != root.Name; above = above.Parent) path = $"{above.Name}/{path}";
        return path;
    }
}
