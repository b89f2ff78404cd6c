/*
 * Turns a game's name into the function that builds its host from a plan. Some entries call a
 * constructor, others a static method of `Intermezzo`, and one class may serve two names, as
 * `LetterHost` does with different themes.
 */
using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>The games by the names that `lives.csv` calls them.</summary>
static class GameList
{
    /// <summary>
    /// Names must match exactly, including case. A key written twice would not fail: the later
    /// entry would silently replace the earlier one.
    /// </summary>
    static readonly Dictionary<string, Func<GamePlan, GameHost>> games = new()
    {
        ["rps"] = plan => new RpsHost(plan),
        ["alarm"] = Intermezzo.Alarm,
        ["amida"] = plan => new AmidaHost(plan),
        ["bingo"] = plan => new BingoHost(plan),
        ["burger"] = plan => new BurgerHost(plan),
        ["card"] = Intermezzo.Card,
        ["hal"] = plan => new HalHost(plan),
        ["meteo"] = plan => new MeteoHost(plan),
        ["kingdom"] = plan => new KingdomHost(plan),
        ["letter"] = plan => new LetterHost(plan, LetterSettingThemeType.LongText),
        ["image"] = plan => new LetterHost(plan, LetterSettingThemeType.Image),
        ["minority"] = plan => new MinorityHost(plan),
        ["move"] = plan => new MoveHost(plan),
        ["mole"] = plan => new MoleHost(plan),
        ["rocket"] = plan => new RocketHost(plan),
        ["shinobi"] = plan => new ShinobiHost(plan),
        ["secret"] = Intermezzo.Secret,
        ["squad"] = plan => new SquadHost(plan),
        ["stage"] = Intermezzo.Stage,
        ["title"] = Intermezzo.Rules,
        ["ufo"] = plan => new UfoHost(plan),
        ["visit"] = plan => new VisitHost(plan),
        ["watch"] = plan => new WatchHost(plan),
        ["quiz"] = plan => new QuizHost(plan),
        ["zombie"] = plan => new ZombieHost(plan),
    };

    public static IEnumerable<string> Names => games.Keys;

    /// <summary>
    /// Null for an unknown name. Nothing is built until the caller invokes the result, and each
    /// call makes a new host.
    /// </summary>
    public static Func<GamePlan, GameHost>? Find(string name) => games.GetValueOrDefault(name);
}
