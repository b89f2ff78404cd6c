using System.Collections;

namespace Engine;

/// <summary>`name="m_MenuButton"`: gives objects to the fields that are called so.</summary>
internal static class FieldNames
{
    /// <summary>Fills the field in the nearest component at or above `from` that has one which fits. False when there is none.</summary>
    public static bool Fill(SceneObject? from, string path, SceneObject thing)
    {
        for (var at = from; at is not null; at = at.Parent)
        {
            foreach (var component in at.Components)
                if (Find(component, path) is { } member && Wanted(member.Type, thing) is { } wanted)
                {
                    member.Write(component, wanted);
                    return true;
                }
            if (at.Get<MissingClass>() is not null)
                return true;
        }
        return false;
    }

    /// <summary>The member at the path, where `[]` is the next place of a list.</summary>
    public static Member? Find(Component component, string path)
    {
        var next = path.IndexOf("[]", StringComparison.Ordinal);
        if (next < 0)
            return Member.TryFind(component.GetType(), path);
        if (Member.TryFind(component.GetType(), path[..next]) is not { } list || Carried.ItemOf(list.Type) is null)
            return null;
        var count = (list.Read(component) as ICollection)?.Count ?? 0;
        return Find(component, $"{path[..next]}[{count}]{path[(next + 2)..]}");
    }

    /// <summary>The object, its box or the component that a member of this type asks for.</summary>
    public static object? Wanted(Type type, SceneObject thing)
    {
        if (type == typeof(SceneObject))
            return thing;
        return type.IsAssignableTo(typeof(Component)) || type.IsInterface && !type.IsGenericType
            ? thing.Get(type)
            : null;
    }
}
