namespace Engine;

/// <summary>
/// Plays the states of a controller: a state plays a motion, parameters and triggers lead from state to state.
/// It writes any named value of any component below its object, through its setter, and leaves alone what the current motion doesn't move.
///
/// Switching the object off puts it back to the first state with fresh parameters, unless `KeepsState`; what is set while it is off counts.
/// Switching only the component off pauses it.
/// State names may be any end of their path: "Opening", "Battle.Opening", "Base Layer.Battle.Opening".
/// </summary>
public sealed partial class Animator : Component
{
    readonly List<IMotionEventReceiver> receivers = [];
    ControllerPlayer? player;
    MovedValues? values;
    int eventsTold;

    public AnimatorController? Controller
    {
        get;
        set
        {
            field = value;
            player = null;
            values = null;
        }
    }
    public float Speed { get; set; } = 1;

    /// <summary>Runs on while the game's time stands still.</summary>
    public bool InRealTime { get; set; }

    /// <summary>Moves the joints of a figure also while nobody sees it. All other values are written, and states, times and named events go on, in any case.</summary>
    public bool AnimatesUnseen { get; set; }

    /// <summary>Applies root motion: the object goes as far as the figure does in its motion.</summary>
    public bool MovesObject { get; set; }
    public bool KeepsState { get; set; }

    public void SetFloat(NameId name, float value) => Set(name, value);

    public void SetInt(NameId name, int value) => Set(name, value);

    public void SetBool(NameId name, bool value) => Set(name, value ? 1 : 0);

    public void SetTrigger(NameId name) => Set(name, 1);

    public void ResetTrigger(NameId name) => Set(name, 0);

    public float GetFloat(NameId name) => (float)(Player?.Get(name) ?? 0);

    public int GetInt(NameId name) => (int)(Player?.Get(name) ?? 0);

    public bool GetBool(NameId name) => Player?.Get(name) is not (null or 0);

    public bool HasParameter(NameId name) => Player?.Has(name) == true;

    /// <summary>
    /// Switches to a state without a fade. With `from` (0 to 1) it starts there, even when it is playing already; without it a playing state goes on. An unknown state changes nothing and is logged.
    /// `Current` shows the new state after the next step or `Advance(0)`. Layer -1 means the first layer that has the state.
    /// </summary>
    public void Play(NameId state, float? from = null, int layer = -1) => CrossFade(state, 0, from, layer);

    public void CrossFade(NameId state, float seconds, float? from = null, int layer = -1)
    {
        for (var i = 0; i < LayerCount; i++)
            if ((layer < 0 || i == layer) && Player!.Layers[i].Has(state))
            {
                Player.Layers[i].Play(state, seconds, from);
                return;
            }
        EngineLog.Write(LogKind.Warning, $"the animator of {Object.Path} has no state {state}", about: this);
    }

    /// <summary>Puts the current state this many seconds from its start; events on the way are not told.</summary>
    public void GoTo(float seconds, int layer = 0) => Layer(layer)?.GoTo(seconds);

    public bool HasState(NameId state, int layer = 0) => Layer(layer)?.Has(state) == true;

    public AnimatorState Current(int layer = 0) => Layer(layer)?.Current ?? default;

    public AnimatorState Next(int layer = 0) => Layer(layer)?.Next ?? default;

    public bool IsInTransition(int layer = 0) => Layer(layer)?.IsFading == true;

    public int LayerCount => Player?.Layers.Length ?? 0;

    /// <summary>-1 when there is none.</summary>
    public int LayerIndex(string name)
    {
        for (var i = 0; i < LayerCount; i++)
            if (Player!.Layers[i].Name == name)
                return i;
        return -1;
    }

    /// <summary>Advances the animation by hand; 0 seconds apply what was just set.</summary>
    public void Advance(float seconds)
    {
        seconds *= Speed;
        values ??= NewValues();
        values.SkipsJoints = !MovesJoints();
        if (Override is { } node)
        {
            node.Advance(seconds);
            node.Show(values, 1);
            values.EndLayer();
        }
        else if (Player is { } controller)
        {
            controller.Advance(seconds);
            controller.Show(values);
            if (MovesObject && controller.Way is not 0 and var way)
                Transform.Position += Transform.Forward * (way * seconds);
        }
        values.Write();
        TellEvents();
    }

    /// <summary>Plays this instead of the controller's states while it is set: a mix of motions, a timeline's output.</summary>
    public MotionNode? Override { get; set; }

    /// <summary>Takes up joints that were added below it while it runs.</summary>
    public void Rebind()
    {
        values = null;
        joints = null;
        renderers = null;
    }

    internal static void Join()
    {
        Importers.AddInSteps(".xml", (path, bytes) =>
        {
            var states = Templates.Parse(path, bytes);
            Templates.ReadAhead(states);
            return Steps.Once(() => AnimatorController.Read(states, path));
        });
        Engine.Frame.Join(FrameMoment.Animators, static _ =>
            Running<Animator>.Walk(static animator => animator.AdvanceFrame())
        );
    }

    protected override void OnEnabled() => seenInFrame = Clock.FrameCount;

    protected override void OnDisabled()
    {
        if (!Object.Active && !KeepsState)
            player?.Reset();
    }

    ControllerPlayer? Player => player ??= Controller is { } controller ? new ControllerPlayer(controller) : null;

    LayerPlayer? Layer(int index) => (uint)index < LayerCount ? Player!.Layers[index] : null;

    /// <summary>Reports what the motions would move but don't find below this object.</summary>
    internal void FindMissing(Action<MovedThing> report) => NewValues(report);

    MovedValues NewValues(Action<MovedThing>? report = null)
    {
        var made = new MovedValues(Object, report);
        foreach (var motion in Controller?.Played ?? [])
            made.Find(motion);
        return made;
    }

    void AdvanceFrame()
    {
        try
        {
            Advance(InRealTime ? Clock.RealDelta : Clock.Delta);
        }
        catch (Exception error)
        {
            EngineLog.Write(LogKind.Exception, $"the animator of {Object.Path}", error, this);
        }
    }

    void Set(NameId name, double value)
    {
        if (Player?.Set(name, value) == false)
            EngineLog.Write(LogKind.Warning, $"the animator of {Object.Path} has no parameter {name}", about: this);
    }

    /// <summary>Raises the pending events. A handler may change anything, and may even advance this animator.</summary>
    void TellEvents()
    {
        if (player is not { Events.Count: > 0 } told)
            return;
        while (eventsTold < told.Events.Count && !IsDestroyed && player == told)
            TellReceivers(told.Events[eventsTold++]);
        told.Events.Clear();
        eventsTold = 0;
    }

    void TellReceivers(in MotionEvent happening)
    {
        Object.GetAll(receivers);
        for (var i = 0; i < receivers.Count; i++)
            try
            {
                receivers[i].OnMotionEvent(happening);
            }
            catch (Exception error)
            {
                EngineLog.Write(
                    LogKind.Exception,
                    $"{receivers[i].GetType().Name} on {Object.Path}, told of {happening.Name}",
                    error,
                    this
                );
            }
    }
}
