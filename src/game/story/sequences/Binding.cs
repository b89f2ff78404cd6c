namespace Quorix.Sequences;

/// <summary>Refers to a part of a character or of the stage: its owner (`prefix`), its name there, and its index among parts of that name.</summary>
[Serializable]
public struct Binding
{
    public string prefix;
    public string key;
    public int index;
}

/// <summary>The named parts of one object.</summary>
public class BindingHolder : Component
{
    [Serializable]
    public class Entry
    {
        public string key = "";
        public List<SceneObject> objs = [];
    }

    public readonly List<Entry> entries = [];

    /// <summary>
    /// Registers this object and all its descendants by path: "root", "root/Arm/Hand".
    /// Under "root", the animated objects below it follow: figures first, then their faces or legs.
    /// </summary>
    public void Register()
    {
        entries.Clear();
        Register("root", Object);
        entries[0].objs.AddRange(Object.GetAllInChildren<Animator>(inactiveToo: true).Select(one => one.Object));
    }

    void Register(string key, SceneObject thing)
    {
        entries.Add(new Entry { key = key, objs = [thing] });
        foreach (var child in thing.Children)
            Register($"{key}/{child.Name}", child);
    }

    /// <summary>The existing object at this index among those of the name, or its component of the type.</summary>
    public object? Find(Type type, string key, int index) =>
        entries
            .Where(entry => entry.key == key)
            .SelectMany(entry => entry.objs)
            .Where(thing => thing.Exists())
            .Select(thing => type == typeof(SceneObject) ? thing : (object?)thing.Get(type))
            .OfType<object>()
            .ElementAtOrDefault(Math.Max(index, 0));
}

/// <summary>Finds for a sequence the things that it moves.</summary>
[Serializable]
public class BindingResolver
{
    [Serializable]
    public class Entry
    {
        public string prefix = "";
        public BindingHolder? holder;
    }

    /// <summary>Entries of the template; those that are set at run time take precedence.</summary>
    public List<Entry> entries = [];
    readonly List<Entry> runtimeEntries = [];

    /// <summary>Replaces the holder for a prefix; null removes it.</summary>
    public void Set(string prefix, BindingHolder? holder)
    {
        var place = runtimeEntries.FindIndex(entry => entry.prefix == prefix);
        if (holder is null)
        {
            if (place >= 0)
                runtimeEntries.RemoveAt(place);
        }
        else if (place >= 0)
            runtimeEntries[place].holder = holder;
        else
            runtimeEntries.Add(new Entry { prefix = prefix, holder = holder });
    }

    public void Clear() => runtimeEntries.Clear();

    public T? Resolve<T>(Binding binding)
        where T : class =>
        (T?)
            runtimeEntries
                .Concat(entries)
                .Where(entry => entry.prefix == binding.prefix && entry.holder.Exists())
                .Select(entry => entry.holder!.Find(typeof(T), binding.key, binding.index))
                .FirstOrDefault(found => found is not null);
}
