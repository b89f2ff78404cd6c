using Engine;
using LocalServers.Tables;

namespace LocalServers.Partner;

/// <summary>What a performer says in a call beside her game (`call_talk.csv`): she answers when the other has spoken, and breaks long silences.</summary>
sealed class PartnerTalk(CsvTable words, int pellomaId, PartnerVoice voice, Action<string, string> say)
{
    /// <summary>Seconds.</summary>
    const double Breath = 0.7,
        LongestSilence = 11,
        LeastApart = 4;

    readonly CsvRow[] own = [.. words.Rows.Where(row => row["PellomaId"] == $"{pellomaId}")];
    double lastHeard,
        lastSaid;
    bool hasGreeted,
        owesAnswer;

    /// <summary>How often each line has been said: all others come before one comes again.</summary>
    readonly Dictionary<string, int> said = [];

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        var now = Clock.RealTime;
        if (voice.IsTalking)
            lastSaid = now;
        if (!voice.HasCompany)
            return;
        if (voice.HearsSomebody)
        {
            lastHeard = now;
            owesAnswer = true;
        }
        if (!hasGreeted)
            Say("Hello");
        else if (owesAnswer && now - lastHeard > Breath && now - lastSaid > LeastApart)
            Say("Pause");
        else if (now - Math.Max(lastHeard, lastSaid) > LongestSilence)
            Say("Silence");
    }

    void Say(string on)
    {
        hasGreeted = true;
        owesAnswer = false;
        lastSaid = Clock.RealTime;
        var fitting = own.Where(row => row["On"] == on)
            .Select(row => row["Text"])
            .GroupBy(line => said.GetValueOrDefault(line))
            .MinBy(lines => lines.Key)
            ?.ToArray();
        if (fitting is null)
            return;
        var line = fitting[Dice.Random.Next(fitting.Length)];
        said[line] = said.GetValueOrDefault(line) + 1;
        say(on, line);
    }
}
