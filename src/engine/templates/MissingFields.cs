using System.Reflection;

namespace Engine;

/// <summary>An object, component or asset field without a question mark must be filled by its template.</summary>
internal static class MissingFields
{
    static readonly Dictionary<Type, FieldInfo[]> Required = [];
    static readonly NullabilityInfoContext Nullability = new();

    /// <summary>Names all that is missing in the template, one below another; empty when nothing is.</summary>
    public static string In(SceneObject root, string path)
    {
        List<string> missing = [];
        Collect(root, path, missing);
        return string.Join('\n', missing);
    }

    static void Collect(SceneObject at, string path, List<string> missing)
    {
        foreach (var open in at.OpenNames ?? [])
            // a widget offers its names to all who use it; not everybody needs them
            if (!open.Source.StartsWith("Widgets/"))
                missing.Add($"{open.Source}: nothing at or above it has a fitting {open.Name}");
        at.Get<Animator>()
            ?.FindMissing(thing => missing.Add($"template {path}: the motions of {at.Path} find nothing at {thing}"));
        foreach (var component in at.Components)
        foreach (var field in RequiredFields(component.GetType()))
            if (field.GetValue(component) is null)
                missing.Add($"template {path}: {field.Name} of {component.GetType().Name} on {at.Path} is missing");
        foreach (var inner in at.WithSleepers())
            Collect(inner, path, missing);
    }

    static FieldInfo[] RequiredFields(Type type)
    {
        if (!Required.TryGetValue(type, out var fields))
            Required.Add(type, fields = [.. Carried.FieldsOf(type, typeof(Component)).Where(IsRequired)]);
        return fields;
    }

    static bool IsRequired(FieldInfo field) =>
        field.Name[0] != '<'
        && Carried.IsThing(field.FieldType)
        && Nullability.Create(field).WriteState == NullabilityState.NotNull;
}
