namespace Engine;

internal sealed class ControllerState
{
    public required string Name { get; init; }
    public Motion? Motion { get; init; }

    /// <summary>The state's place among the controller's motions.</summary>
    public int MotionIndex { get; set; }
    public float Speed { get; init; } = 1;

    /// <summary>Null: loops as its motion does.</summary>
    public bool? Loops { get; init; }

    /// <summary>The state that follows at its end.</summary>
    public ControllerState? Then { get; set; }

    /// <summary>Ids of all names that it answers to: its whole path in the controller, and what is left of that without its first parts.</summary>
    public int[] Ids { get; init; } = [];

    public bool Is(NameId name)
    {
        foreach (var id in Ids)
            if (id == name.Id)
                return true;
        return false;
    }
}

/// <summary>One layer of a controller: of its states one plays at a time. The first one begins.</summary>
internal sealed record ControllerLayer(string Name, ControllerState[] States, ControllerPassage[] Passages)
{
    public ControllerState? Find(NameId name)
    {
        foreach (var state in States)
            if (state.Is(name))
                return state;
        return null;
    }
}

/// <summary>A transition from one state, or from any, that is taken when all its conditions hold.</summary>
internal sealed record ControllerPassage(
    ControllerState? From,
    ControllerState To,
    ControllerCondition[] Conditions,
    float Fade
)
{
    /// <summary>A transition with a trigger can start the playing state anew; others lead only to another state.</summary>
    public bool HasTrigger { get; } = Conditions.Any(condition => condition.IsTrigger);
}

internal enum Comparison
{
    Equal,
    Unequal,
    Greater,
    Less,
}

internal sealed record ControllerCondition(int Parameter, Comparison Comparison, double Value, bool IsTrigger)
{
    public bool Holds(double value) =>
        Comparison switch
        {
            Comparison.Equal => value == Value,
            Comparison.Unequal => value != Value,
            Comparison.Greater => value > Value,
            _ => value < Value,
        };
}

internal enum ParameterKind
{
    Trigger,
    Bool,
    Int,
    Float,
}

internal sealed record ControllerParameter(string Name, int Id, ParameterKind Kind, double Value);
