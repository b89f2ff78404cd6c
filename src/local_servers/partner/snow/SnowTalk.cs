using Engine;

namespace LocalServers.Partner.Snow;

/// What she says about the fight: of all that happens, one thing a breath.
sealed class SnowTalk(PartnerStage stage)
{
    const string Game = "Snow";
    const double Breath = 7;

    /// Of 1000: from there on it is serious.
    const int Weak = 400;

    readonly Dictionary<string, int> strength = [];
    double said;

    /// At once, whatever she said just before. The name is that of who gave something.
    public void Say(string moment, string name = "")
    {
        said = Clock.RealTime;
        stage.Remark(Game, moment, name);
    }

    /// Each frame of the fight.
    public void Watch()
    {
        foreach (var one in SnowSides.All)
        {
            var before = strength.GetValueOrDefault(one.UserID, one.Hp);
            strength[one.UserID] = one.Hp;
            if (one.Hp >= before)
                continue;
            if (!one.IsActor() && one.Hp < 1)
                Say("Out");
            else if (Clock.RealTime - said > Breath)
                Say(
                    !one.IsActor() ? "Hits"
                    : one.Hp < Weak ? "Weak"
                    : "Hurt"
                );
        }
    }
}
