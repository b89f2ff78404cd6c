/*
 * Builds a material from the properties of a JSON object. Read looks up the shader first, wherever
 * it stands in the file, because Set checks the other names against it, and a name it doesn't know
 * ends the load with an error. Numbers are stored directly, while SetText makes a string into a
 * texture if the shader declares one, else into a colour or a vector.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace Engine;

/// <summary>A material as JSON: its shader, and values by name. `Queue` and a list of `Keywords` may stand beside them.</summary>
internal static class MaterialFile
{
    public static Material Read(string path, ReadOnlyMemory<byte> bytes)
    {
        using var file = JsonDocument.Parse(
            bytes,
            new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
        );
        if (!file.RootElement.TryGetProperty("Shader", out var shader))
            throw new InvalidDataException($"{path}.json: a material names its \"Shader\"");
        var material = new Material(Shader.Find(shader.GetString()!));
        foreach (var value in file.RootElement.EnumerateObject())
            if (value.Name != "Shader" && !Set(material, value))
                throw new InvalidDataException(
                    $"{path}.json: the shader {material.Shader.AssetName} has no {value.Name}"
                );
        return material;
    }

    static bool Set(Material material, JsonProperty value)
    {
        switch (value.Name)
        {
            case "Queue":
                material.Queue = value.Value.GetInt32();
                return true;
            case "Keywords":
                // Unlike an unknown value, a keyword that the shader lacks is passed over silently
                // by SetKeyword.
                foreach (var keyword in value.Value.EnumerateArray())
                    material.SetKeyword(keyword.GetString()!, true);
                return true;
        }
        // A name such as "_MainTex_ST" is checked as "_MainTex", but its value is stored under the
        // full name.
        var name = value.Name.EndsWith("_ST") ? value.Name[..^3] : value.Name;
        if (!material.Has(name))
            return false;
        // Anything but a number must be a string: GetString throws for arrays, objects and
        // booleans.
        if (value.Value.ValueKind == JsonValueKind.Number)
            material.Values.Set(value.Name, value.Value.GetSingle());
        else
            SetText(material, value.Name, value.Value.GetString()!);
        return true;
    }

    static void SetText(Material material, string name, string text)
    {
        if (material.Shader.KindOf(name) == ShaderValueKind.Texture)
            material.Values.SetTexture(
                name,
                (Texture?)BuiltIn.Load(text, typeof(Texture))
                    ?? throw new InvalidDataException($"{name}: there is no picture {text}")
            );
        else if (Color.TryParse(text, out var color))
            material.Values.Set(name, color);
        else
        {
            // Missing numbers become 0 and those after the fourth are dropped, so "1 2" gives (1,
            // 2, 0, 0). Two spaces in a row leave an empty part, which float.Parse rejects. The
            // invariant culture keeps the point as decimal sign on each machine.
            float[] parts = [.. text.Split(' ').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
            material.Values.Set(
                name,
                new Vector4(
                    parts[0],
                    parts.ElementAtOrDefault(1),
                    parts.ElementAtOrDefault(2),
                    parts.ElementAtOrDefault(3)
                )
            );
        }
    }
}
