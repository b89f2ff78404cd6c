using LocalServers.Tables;

namespace LocalServers.Performers;

sealed partial class Repertoire
{
    /// <summary>Writes the acts of one evening by their names. Some go on with what an earlier one has begun.</summary>
    sealed class ActWriter(Repertoire all, int live, int[] cast, string[] names)
    {
        Reply? reply;
        Ask? ask;

        /// <summary>The place of the last song among those from which viewers choose.</summary>
        int lastToChoose = -1;

        public Func<int, IReadOnlyDictionary<int, int>>? VotesOf { get; init; }
        public Func<Guestbook>? Guests { get; init; }

        /// <summary>Without those that can't be made: the live goes on.</summary>
        public Act[] Write() => [.. names.Select(WriteIfSound).OfType<Act>()];

        Act? WriteIfSound(string name, int i)
        {
            try
            {
                return Write(name, i);
            }
            // Whatever it is made of may be missing.
            catch (Exception error)
            {
                Slips.LeaveOut(name, error.Message);
                return null;
            }
        }

        Act Write(string name, int i)
        {
            if (all.TalkOf(name, live) is { } talk)
                return all.Talk(talk);
            // Each song, and each game, has somebody else in front.
            int[] own = [.. cast[(i % cast.Length)..], .. cast[..(i % cast.Length)]];
            var game = GameList.Find(name.Split('*')[0]);
            var film = LiveFilm.Find(name);
            if (game is null && film is null && name is not (Reply.Name or Ask.Name or Ask.SongName or Ask.AnswerName))
                return all.Sing(name, own) with { Bond = i <= lastToChoose ? ask : null };
            var plan = Plan(name, i, own);
            return name switch
            {
                Ask.Name or Ask.SongName => Question(name, i, plan),
                Ask.AnswerName => ask?.Answer
                    ?? throw new FormatException($"nothing is asked before it: \"{Ask.Name}\" is missing"),
                Reply.Name => (reply = new Reply(plan, all.Read, reply)).Act,
                _ => game?.Invoke(plan).Perform(all.Read) ?? new Screening(film!, plan, all.Read, opens: i == 0).Act,
            };
        }

        /// <summary>A game is written with its rounds: "quiz*3".</summary>
        GamePlan Plan(string name, int i, int[] own)
        {
            var words = name.Split('*');
            var rounds = words.Length > 1 ? int.Parse(words[1]) : 1;
            if (rounds < 1)
                throw new FormatException("a game has at least one round");
            if (words[0] == "stage" && !all.HasColors(rounds))
                throw new FormatException("no stage knows these colours");
            var plan = new GamePlan(live, i + 1, rounds, own, all.games) { Venues = all.venues };
            if (VotesOf is not null)
                plan = plan with { Votes = round => VotesOf(GameHost.QuestionOf(plan.SettingId, round)) };
            return Guests is null ? plan : plan with { Guests = Guests };
        }

        /// <summary>Viewers choose between the songs that follow the answer, one right after the other. Without two of them it is another question.</summary>
        Act Question(string name, int i, GamePlan plan)
        {
            string[] songs =
            [
                .. names.Skip(i + 2).Select(SongBook.TitleOf).TakeWhile(title => title is not null).OfType<string>(),
            ];
            if (name != Ask.SongName || songs.Length < 2)
                return (ask = new Ask(plan, all.Read)).Question;
            lastToChoose = i + 1 + songs.Length;
            return (ask = new Ask(plan, all.Read, songs)).Question;
        }
    }
}
