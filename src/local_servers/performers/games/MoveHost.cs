/*
 * Scripts the move to another stage: the target is announced, the performer takes her leave, the
 * script changes the venue, and she speaks again there.
 */
using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>All go on to another stage: "move*2" to the one with the number 2. A gate covers the way there.</summary>
sealed class MoveHost(GamePlan plan) : GameHost(plan)
{
    public override LiveGameType Type => LiveGameType.StageMove;
    public override string Title => "おひっこし";

    protected override void Write(GameScript script)
    {
        // The plan's number of rounds serves here as the number of the stage. An unknown one stops
        // the writing before anything is scripted.
        var to = Plan.Venues.GetValueOrDefault(Plan.Rounds)
            ?? throw new FormatException($"stages.csv has no stage {Plan.Rounds}");
        StageMoveServiceInfo Info(StageMoveStatus status) =>
            new()
            {
                Status = status,
                StageModelID = to.Stage.ModelId,
                ColorAssetID = to.Stage.ColorAssetId ?? 0,
            };
        script.Tell(() => Info(StageMoveStatus.Prepared));
        script.Say("Leave", leastBars: 2);
        script.Move(to);
        script.Play(2, "wide", 0, "walk");
        script.Tell(() => Info(StageMoveStatus.End));
        script.Say("There", "wide", leastBars: 2);
    }
}
