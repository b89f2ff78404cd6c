/*
 * Finds out by reflection which hooks a component class overrides and keeps the answer per class,
 * so `Of` does this work once. `Component.StartRunning` and `StopRunning` go through `Rolls` to
 * join and leave, which spares a class without frame hooks from being walked for them. `AddKind`
 * adds further rolls, for classes already known and for those looked up later.
 */
using System.Reflection;

namespace Engine;

/// <summary>What the engine needs to know of a component class, looked up once: which hooks it overrides and which rolls it stands on while it runs.</summary>
internal sealed class ComponentType
{
    static readonly Dictionary<Type, ComponentType> Known = [];
    static readonly List<(Type Kind, Roll Roll)> Kinds = [];

    readonly Type type;

    public bool HasFirstFrame { get; }
    public Roll[] Rolls { get; private set; }

    ComponentType(Type type)
    {
        if (type.IsAbstract || !type.IsSubclassOf(typeof(Component)))
            throw new ArgumentException($"{type} can't be added: it is no component or abstract");
        this.type = type;
        HasFirstFrame = Overrides("OnFirstFrame");
        Rolls = FindRolls();
    }

    public static ComponentType Of(Type type)
    {
        // The constructor throws before `Add`, so a refused class isn't cached.
        if (!Known.TryGetValue(type, out var known))
            Known.Add(type, known = new ComponentType(type));
        return known;
    }

    /// <summary>From now on all running components of this kind stand on the roll.</summary>
    public static void AddKind(Type kind, Roll roll)
    {
        Kinds.Add((kind, roll));
        // Known classes learn of the roll before running components join it, so that a later
        // `StopRunning` leaves it too.
        foreach (var known in Known.Values)
            known.Rolls = known.FindRolls();
        foreach (var scene in EngineScene.Everywhere)
        foreach (var root in scene.Roots)
            root.JoinRunning(kind, roll);
    }

    public static void ClearRolls()
    {
        foreach (
            var roll in (ReadOnlySpan<Roll>)
                [Hooks.FixedSteps, Hooks.Frames, Hooks.LateFrames, .. Kinds.Select(kind => kind.Roll)]
        )
            roll.Clear();
    }

    public Component Create() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    Roll[] FindRolls()
    {
        List<Roll> rolls = [];
        if (Overrides("OnFixedStep"))
            rolls.Add(Hooks.FixedSteps);
        if (Overrides("OnFrame"))
            rolls.Add(Hooks.Frames);
        if (Overrides("OnLateFrame"))
            rolls.Add(Hooks.LateFrames);
        foreach (var (kind, roll) in Kinds)
            if (kind.IsAssignableFrom(type))
                rolls.Add(roll);
        return [.. rolls];
    }

    /// <summary>
    /// An override inherited from a class in between counts too. The name must match a hook of
    /// `Component`, or `GetMethod` gives null and this throws.
    /// </summary>
    bool Overrides(string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
}
