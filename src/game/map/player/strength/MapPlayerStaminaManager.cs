/*
 * Passes each step of the robot to the counters of distance, battery and legs, and forwards
 * updates and saves to the objects that handle them. The counted distances are what the server is
 * told next, so RunOut and BreakOneLeg, which tell them outside a save, call Clear afterwards.
 */
using Brevant.Net;
using Quorix.SimpleEvent;
using static Map.Controller.CharacterMoveInput;

/// <summary>Counts what the robot's steps wear down, and what the server has to know of it.</summary>
public class MapPlayerStaminaManager : IDisposable
{
    public enum ReceiveEvent
    {
        /// <summary>Restarts the count, since the server knows the robot's way so far.</summary>
        Clear = 0,
    }

    readonly IDispatcher m_Dispatcher;
    readonly MapSaveHandler m_MapSaveHandler;

    public MapPlayerMovementController MovementController { get; }
    public MapPlayerStaminaController StaminaController { get; }
    public MapPlayerLegDurabilityController LegDurabilityController { get; }
    public MapPlayerStamina Stamina => StaminaController.PlayerStamina;

    public MapPlayerStaminaManager(MapPlayerManager manager)
    {
        m_Dispatcher = manager.Dispatcher;
        m_Dispatcher.Bind(this);
        // Has to come first, because the constructors of both controllers below read
        // MovementController.
        MovementController = new MapPlayerMovementController(manager);
        StaminaController = new MapPlayerStaminaController(manager, this);
        LegDurabilityController = new MapPlayerLegDurabilityController(manager, this);
        m_MapSaveHandler = new MapSaveHandler(manager, this);
    }

    public void Dispose()
    {
        m_Dispatcher.Unbind(this);
        StaminaController.Dispose();
    }

    public void OnUpdate()
    {
        StaminaController.OnUpdate();
        LegDurabilityController.OnUpdate();
    }

    public void AddMovementDistance(AddUserMovementParam step)
    {
        // Counted first, because the next two calls may tell the server the way and clear it. This
        // step then belongs to what is told.
        MovementController.AddMovementDistance(step);
        StaminaController.AddMovementDistance(step);
        LegDurabilityController.AddMovementDistance(step);
    }

    /// <summary>Applies the costs of another region.</summary>
    public void ChangeField(Field field) => MovementController.ChangeField(field);

    public void OnUpdateMapSave(bool isForce, Action? onComplete)
    {
        m_MapSaveHandler.OnUpdateMapSave();
        MovementController.OnUpdateMapSave(isForce, onComplete);
    }

    public void RequestMapSave(bool isBlockUI, Brevant.Net.MapItem[]? items, Action? onComplete, bool isForce) =>
        m_MapSaveHandler.RequestMapSave(isBlockUI, items, onComplete, isForce);

    /// <summary>
    /// Leaves the distance since the last save as it is, so a save still comes due after another
    /// request has told the way.
    /// </summary>
    [EventHandler(ReceiveEvent.Clear)]
    public void Clear() => MovementController.ResetMovementsDistance();
}
