namespace Engine;

/// <summary>A controller at work: its parameters and the states that play.</summary>
internal sealed class ControllerPlayer
{
    readonly Dictionary<int, int> parameterIndexes = [];
    readonly double[] parameters;
    readonly bool[] used;

    public ControllerPlayer(AnimatorController controller)
    {
        Controller = controller;
        for (var i = 0; i < controller.Parameters.Count; i++)
            parameterIndexes.Add(controller.Parameters[i].Id, i);
        parameters = new double[controller.Parameters.Count];
        used = new bool[parameters.Length];
        Layers = new LayerPlayer[controller.Layers.Count];
        for (var i = 0; i < Layers.Length; i++)
            Layers[i] = new LayerPlayer(this, i);
        ResetParameters();
    }

    public AnimatorController Controller { get; }
    public LayerPlayer[] Layers { get; }

    /// <summary>Metres a second at which the present motion goes forward.</summary>
    public float Way => Layers.Length > 0 ? Layers[0].Way : 0;

    /// <summary>Events that came up while states advanced. They are told once all values are written.</summary>
    public List<MotionEvent> Events { get; } = [];

    /// <summary>True when a cross-fade has begun: it starts from the values that are shown now.</summary>
    public bool HoldsValues { get; set; }

    public void Reset()
    {
        ResetParameters();
        foreach (var layer in Layers)
            layer.Reset();
    }

    void ResetParameters()
    {
        for (var i = 0; i < parameters.Length; i++)
            parameters[i] = Controller.Parameters[i].Value;
    }

    public bool Has(NameId parameter) => parameterIndexes.ContainsKey(parameter.Id);

    public double Get(NameId parameter) =>
        parameterIndexes.TryGetValue(parameter.Id, out var index) ? parameters[index] : 0;

    /// <summary>False when there is none of that name.</summary>
    public bool Set(NameId parameter, double value)
    {
        if (!parameterIndexes.TryGetValue(parameter.Id, out var index))
            return false;
        parameters[index] = value;
        return true;
    }

    public void Advance(float seconds)
    {
        foreach (var layer in Layers)
            layer.Advance(seconds);
        for (var i = 0; i < used.Length; i++)
        {
            if (used[i])
                parameters[i] = 0;
            used[i] = false;
        }
    }

    public bool AreOpen(ControllerCondition[] conditions)
    {
        foreach (var condition in conditions)
            if (!condition.Holds(parameters[condition.Parameter]))
                return false;
        return true;
    }

    /// <summary>Marks the triggers of the transition as used: they are reset after this step, in which other layers may use them too.</summary>
    public void UseTriggers(ControllerPassage passage)
    {
        foreach (var condition in passage.Conditions)
            if (condition.IsTrigger)
                used[condition.Parameter] = true;
    }

    public void Show(MovedValues values)
    {
        if (HoldsValues)
            values.Hold();
        HoldsValues = false;
        foreach (var layer in Layers)
            layer.Show(values);
    }
}
