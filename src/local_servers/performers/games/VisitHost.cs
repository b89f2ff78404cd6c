using Brevant.Live.Service;
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>The performers visit neighbours at home. The game server knows their rooms.</summary>
sealed class VisitHost(GamePlan plan) : GameHost(plan)
{
    const int LookBars = 8;

    public override LiveGameType Type => LiveGameType.Visit;
    public override string Title => "おへや訪問";

    /// <summary>The indexes of the neighbours who are visited, one for each round.</summary>
    public IEnumerable<int> Owners(int neighbours) => Rounds.Select(round => Plan.Lot(round).Next(neighbours));

    protected override void Write(GameScript script)
    {
        void Tell(VisitStatus status, int round = 0) =>
            script.Tell(() => new VisitServiceInfo { Status = status, Round = round });
        Tell(VisitStatus.Logo);
        script.Invite();
        for (var round = 0; round < Plan.Rounds; round++)
        {
            Tell(VisitStatus.Select, round);
            script.Say("Knock");
            Tell(VisitStatus.Visit, round);
            script.Wait(LookBars, "Look", meanwhile: "far wait");
        }
        Tell(VisitStatus.Select);
        script.Say("Bye");
        Tell(VisitStatus.End);
        script.PlayAll(1, "wide", "wave");
    }
}
