namespace Quorix.Sequences;

/// Names a part of a character or of the stage: whose it is, what it is called there, and which of several.
[Serializable]
public struct Binding
{
    public string prefix;
    public string key;
    public int index;
}

/// The named parts of one object.
public class BindingHolder : Component
{
    [Serializable]
    public class Entry
    {
        public string key = "";
        public List<SceneObject> objs = [];
    }

    public readonly List<Entry> entries = [];

    /// The one at this place among those of the name that still exist: the object itself, or its component of the type.
    public object? Find(Type type, string key, int index) =>
        entries
            .Where(entry => entry.key == key)
            .SelectMany(entry => entry.objs)
            .Where(thing => thing.Exists())
            .Select(thing => type == typeof(SceneObject) ? thing : (object?)thing.Get(type))
            .OfType<object>()
            .ElementAtOrDefault(Math.Max(index, 0));
}

/// Finds for a sequence the things that it moves.
public class BindingResolver
{
    readonly List<(string Prefix, BindingHolder Holder)> runtimeEntries = [];

    /// In place of an earlier one; without a holder the prefix means nothing any more.
    public void Set(string prefix, BindingHolder? holder)
    {
        var place = runtimeEntries.FindIndex(entry => entry.Prefix == prefix);
        if (holder == null)
        {
            if (place >= 0)
                runtimeEntries.RemoveAt(place);
        }
        else if (place >= 0)
            runtimeEntries[place] = (prefix, holder);
        else
            runtimeEntries.Add((prefix, holder));
    }

    public void Clear() => runtimeEntries.Clear();

    public T? Resolve<T>(Binding binding)
        where T : class =>
        (T?)
            runtimeEntries
                .Where(entry => entry.Prefix == binding.prefix && entry.Holder.Exists())
                .Select(entry => entry.Holder.Find(typeof(T), binding.key, binding.index))
                .FirstOrDefault(found => found != null);
}
