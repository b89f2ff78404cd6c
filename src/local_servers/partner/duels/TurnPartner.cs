using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.Pelloma.Media;

namespace LocalServers.Partner.Duels;

/// <summary>The performer's side of a duel in which both do the same by turns: each aims with the lever and lets go.</summary>
abstract class TurnPartner<TInfo, TJoin>(PartnerStage stage, string game) : DuelPartner<TInfo, TJoin>(stage, game)
    where TInfo : GameServiceTrackInfo
    where TJoin : SyncCommand
{
    const float NextTurnTime = 5;

    LeverHand? hand;

    protected abstract ITurnGame Game { get; }

    /// <summary>The name of the current step, as all duels call it.</summary>
    protected abstract string StepName { get; }
    protected abstract int TurnCount { get; }
    protected abstract OneOnOneWinner Winner { get; }

    /// <summary>The step in which players aim, and the command that a neighbour's device sends when it begins.</summary>
    protected abstract string AimStep { get; }
    protected abstract SyncCommand AimCommand { get; }

    /// <summary>How long the winner is announced.</summary>
    protected abstract float ResultTime { get; }

    /// <summary>Where she pulls the lever first, where to at last, and how long she takes.</summary>
    protected abstract (Vector2 First, Vector2 Last, float Seconds) Aim();

    /// <summary>Seconds until a neighbour makes his move, and the command for it.</summary>
    protected abstract float NeighbourTime { get; }
    protected abstract SyncCommand Answer();

    /// <summary>Called when the winner is known.</summary>
    protected virtual void Conclude() => End(ResultTime, Winner);

    protected sealed override object Step => (StepName, TurnCount);
    protected sealed override object News => (Step, Winner);

    protected override void Welcomed()
    {
        Dispatcher.Bind(this);
        hand = new LeverHand(Dispatcher);
    }

    protected sealed override void Move() => hand!.Update();

    protected sealed override void Begin(IPartnerSeat? neighbour)
    {
        var step = StepName;
        if (step == AimStep)
            BeginTurn(neighbour);
        else if (step == "Prepared")
            PressAfter(IntroductionTime);
        else if (step == "NextTurn" && !Game.IsOwnTurn)
            Lead(neighbour, NextTurnTime, AimCommand);
        else if (step == "Result")
            Conclude();
        else if (step == "End")
            neighbour?.Leave();
    }

    void BeginTurn(IPartnerSeat? neighbour)
    {
        Say(Game.IsOwnTurn ? "Aim" : "Yours");
        if (Game.IsOwnTurn)
        {
            var (first, last, seconds) = Aim();
            hand!.Begin(first, last, seconds);
        }
        else if (neighbour is not null)
            After(NeighbourTime, () => neighbour.Broadcast(Answer()));
    }
}
