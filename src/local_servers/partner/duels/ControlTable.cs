/*
 * Creates the shared table, lever and button, and links them through the dispatcher. Create must
 * finish first, since it binds the parts and then this object; after that, UpdateInput events lean
 * the lever and ClickButton events work the button.
 */
using Brevant.Live.Service;
using Brevant.Realtime;
using Engine;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace LocalServers.Partner.Duels;

/// <summary>The table on the stage at which she plays: its lever leans as she aims, and its button goes down when she presses.</summary>
sealed class ControlTable(IDispatcher dispatcher)
{
    /// <summary>
    /// Used both to create the things and as keys under which the games' Welcome methods find their
    /// identifiers.
    /// </summary>
    public const string Table = "OneOnOneController",
        Lever = "OneOnOneControllerLever",
        Button = "OneOnOneControllerButton";

    static readonly Vector3 Place = new(-1.15f, 0, .1f);

    /// <summary>Makes the three shared things, and returns them by their names.</summary>
    public async IFuture<Dictionary<string, Identifier>> Create()
    {
        // The table comes first, because the lever and button are placed at roots found inside it.
        var table = await GameSync.Loader!.Create(Table, null, Place);
        var parts = table.Object.GetInChildren<OneOnOneController>()!;
        var lever = await GameSync.Loader!.Create(Lever, null, parts.LeverRoot.Position);
        var button = await GameSync.Loader!.Create(Button, null, parts.ButtonRoot.Position);
        parts.Bind(dispatcher);
        lever.Object.GetInChildren<OneOnOneControllerLever>()!.Bind(dispatcher);
        button.Object.GetInChildren<OneOnOneControllerButton>()!.Setup(dispatcher, null);
        // Bound last, when the lever and button can already receive what Lean and Press pass on.
        dispatcher.Bind(this);
        return new()
        {
            [Table] = table.Identity.Identifier,
            [Lever] = lever.Identity.Identifier,
            [Button] = button.Identity.Identifier,
        };
    }

    [EventHandler(OneOnOneControllerEvent.UpdateInput)]
    void Lean(OneOnOneControllerInputParam input) =>
        dispatcher.Dispatch(
            OneOnOneControllerLever.ReceiveEvent.Using,
            new OneOnOneControllerLever.UpdateRotateParam { Input = new Vector2(input.InputX, input.InputY) }
        );

    /// <summary>
    /// Comes from LeverHand after aiming, or from DuelPartner's press timer. The lever is released
    /// with each press, even if nobody was holding it.
    /// </summary>
    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void Press()
    {
        dispatcher.Dispatch(OneOnOneControllerButton.ReceiveEvent.Use);
        dispatcher.Dispatch(OneOnOneControllerLever.ReceiveEvent.UnUse);
    }
}
