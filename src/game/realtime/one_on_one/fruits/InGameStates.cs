/*
 * Holds the steps of a fruit game around the throw itself. Start, StandBy and Stability act on the
 * host alone: they ask for the round's fruits, load the turn's fruit into the catapult, and wait
 * for rest before the next turn. Each of them hands over by calling ChangeInGameState on the
 * owner, while Start and StandBy interrupt the game when their request fails. Result waits for the
 * wish to play again.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

public class InGameStatePrepared : TurnStatePrepared<FruitsMain>;

/// <summary>The host asks which fruits the round has.</summary>
public class InGameStateStart : TurnState<FruitsMain>
{
    const float DelayTime = 2;

    protected override void Start()
    {
        base.Start();
        if (Owner.IsHost)
            Owner.Dispatcher.Dispatch(
                FruitsMain.Event.GameStartRequest,
                new FruitsMain.StartRequestParam(settings => Owner.After(DelayTime, () =>
                        {
                            // The settings must be stored before the turn begins, because StandBy
                            // picks its fruit from them.
                            Owner.SetFruitsObjectSettings(settings);
                            Owner.ChangeInGameState(FruitsInGameStatus.NextTurn, true);
                        }), () => Owner.After(DelayTime, Owner.InterruptBattle))
            );
    }
}

public class InGameStateNextTurn() : TurnStateNextTurn<FruitsMain>(nameof(FruitsInGameStatus.StandBy));

/// <summary>Puts the turn's fruit into the catapult.</summary>
public class InGameStateStandBy : TurnState<FruitsMain>
{
    protected override void Start()
    {
        base.Start();
        if (!Owner.IsHost)
            return;
        var setting = Owner.GetCurrentFruitsObjectSetting();
        GameSync
            .Loader!.Create(setting.AssetPath, null, Owner.Catapult!.Transform.Position)
            .ObserveSuccess(made =>
            {
                var fruit = made.Object.GetInChildren<Fruit>()!;
                fruit.StandBy(setting.ObjectWeight);
                // From here on Stability waits for this fruit too, and RemoveFruits can clear it
                // away.
                Owner.FruitList.Add(fruit);
                Owner.Dispatcher.Dispatch(Catapult.ReceiveEvent.SetObject, fruit);
                Owner.ChangeInGameState(FruitsInGameStatus.Throw, true);
            })
            // Without a fruit there is nothing to play with.
            .ObserveFail(_ => Owner.InterruptBattle());
    }
}

/// <summary>The fruit flies, and the turn ends once all fruits lie still.</summary>
public class InGameStateStability : TurnState<FruitsMain>
{
    const float CheckTime = 3;

    protected override void Start()
    {
        base.Start();
        if (Owner.IsHost)
            Owner.After(CheckTime, Check);
    }

    void Check()
    {
        // A fall may have moved the game to Result while this call was waiting. Going on would
        // start a new turn in a decided game.
        if (Owner.Info.InGameStatus != FruitsInGameStatus.Stability)
            return;
        // The whole pile counts, as a new fruit can set older ones moving. While anything moves,
        // the next look comes 3 seconds later.
        if (!Owner.Bawl!.IsStability || !Owner.FruitList.TrueForAll(fruit => fruit.IsStability))
        {
            Owner.After(CheckTime, Check);
            return;
        }
        RoomEffects.PlaySe(SoundId.SE.FruitGorillaHappyVoice);
        Owner.ChangeInGameState(FruitsInGameStatus.NextTurn, true);
    }
}

public class InGameStateResult : TurnStateResult<FruitsMain>
{
    [EventHandler(FruitsMain.RecvEvent.ReBattle)]
    void OnNextBattle()
    {
        if (IsSeen)
            Owner.BeginAgain();
    }
}

public class InGameStateEnd : TurnState<FruitsMain>;
