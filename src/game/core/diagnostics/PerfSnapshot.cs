/*
 * Finds the static methods of this assembly that carry `PerfSnapshotAttribute`, once, when
 * `PerfSnapshot` is initialized, and turns each into a delegate that reads its value and hands it
 * to a recorder. `Take` runs these delegates for one category or for all, framed by
 * `BeginCategory` and `EndCategory`. Reflection is paid only in that first search; each snapshot
 * calls the counter methods anew, on the caller's thread.
 */
using System.Reflection;

namespace Quorix.Diagnostics;

/// <summary>Publishes a static method without parameters, which returns a number or a text, as a counter of a category.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PerfSnapshotAttribute(string category, string identifier, string? displayName = null) : Attribute
{
    public string Category { get; } = category;
    public string Identifier { get; } = identifier;
    public string DisplayName { get; } = displayName ?? identifier;
}

/// <summary>Receives a category's counters, between its beginning and its end.</summary>
public interface ISnapshotRecorder
{
    void BeginCategory(string category);
    void EndCategory();
    void RecordInt(string identifier, string displayName, int val);
    void RecordLong(string identifier, string displayName, long val);
    void RecordFloat(string identifier, string displayName, float val);
    void RecordDouble(string identifier, string displayName, double val);
    void RecordString(string identifier, string displayName, string val);
}

/// <summary>All published counters as they stand now.</summary>
public static class PerfSnapshot
{
    /// <summary>
    /// An exception in the search surfaces as a `TypeInitializationException` at the first use of
    /// the class, and again at each later one.
    /// </summary>
    static readonly OrderedDictionary<string, List<Action<ISnapshotRecorder>>> s_RecordersDic = FindCounters();

    public static IReadOnlyCollection<string> GetCategories => s_RecordersDic.Keys;

    public static void Take(ISnapshotRecorder recorder)
    {
        foreach (var category in s_RecordersDic.Keys)
            Take(category, recorder);
    }

    /// <summary>Throws for an unknown category.</summary>
    public static void Take(string category, ISnapshotRecorder recorder)
    {
        recorder.BeginCategory(category);
        foreach (var record in s_RecordersDic[category])
            record(recorder);
        recorder.EndCategory();
    }

    static OrderedDictionary<string, List<Action<ISnapshotRecorder>>> FindCounters()
    {
        // Without `FlattenHierarchy` a type lists just the static methods that it declares itself,
        // so a counter isn't found again through derived classes.
        const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        var found = new OrderedDictionary<string, List<Action<ISnapshotRecorder>>>();
        // Open generic types are left out because their methods can't be called without type
        // arguments.
        foreach (
            var method in typeof(PerfSnapshot)
                .Assembly.GetTypes()
                .Where(type => !type.ContainsGenericParameters)
                .SelectMany(type => type.GetMethods(AnyStatic))
        )
        {
            if (method.GetCustomAttribute<PerfSnapshotAttribute>() is not { } mark)
                continue;
            if (!found.ContainsKey(mark.Category))
                found.Add(mark.Category, []);
            found[mark.Category].Add(CreateRecorder(method, mark.Identifier, mark.DisplayName));
        }
        return found;
    }

    static Action<ISnapshotRecorder> CreateRecorder(MethodInfo method, string id, string name)
    {
        // Binding happens during the search, so a marked method that has parameters throws an
        // `ArgumentException` there and not at the first snapshot.
        Func<T> Getter<T>() => method.CreateDelegate<Func<T>>();
        // The return type must match one of the five exactly: a `short` or an enum isn't widened
        // to `int` but ends at the exception below.
        if (method.ReturnType == typeof(int))
            return With(Getter<int>(), (recorder, value) => recorder.RecordInt(id, name, value));
        if (method.ReturnType == typeof(long))
            return With(Getter<long>(), (recorder, value) => recorder.RecordLong(id, name, value));
        if (method.ReturnType == typeof(float))
            return With(Getter<float>(), (recorder, value) => recorder.RecordFloat(id, name, value));
        if (method.ReturnType == typeof(double))
            return With(Getter<double>(), (recorder, value) => recorder.RecordDouble(id, name, value));
        if (method.ReturnType == typeof(string))
            return With(Getter<string>(), (recorder, value) => recorder.RecordString(id, name, value));
        throw new InvalidOperationException(
            $"{method.DeclaringType}.{method.Name} publishes neither a number nor a text"
        );
    }

    /// <summary>
    /// `get` runs each time the returned action is called, so the recorder receives the value of
    /// that moment. The generic type passes numbers on without boxing.
    /// </summary>
    static Action<ISnapshotRecorder> With<T>(Func<T> get, Action<ISnapshotRecorder, T> record) =>
        recorder => record(recorder, get());
}
