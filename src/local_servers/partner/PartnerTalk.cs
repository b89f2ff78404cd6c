using Engine;
using LocalServers.Tables;

namespace LocalServers.Partner;

/// What a performer says in a call beside her game (`call_talk.csv`): she answers when the other has spoken, and breaks long silences.
sealed class PartnerTalk(CsvTable words, int pellomaId, PartnerVoice voice, Action<string, string> say)
{
    /// Seconds.
    const double Breath = 0.7,
        LongestSilence = 11,
        LeastApart = 4;

    readonly CsvRow[] own = [.. words.Rows.Where(row => row["PellomaId"] == $"{pellomaId}")];
    double lastHeard,
        lastSaid;
    bool hasGreeted,
        owesAnswer;
    string last = "";

    /// Each frame.
    public void Update()
    {
        var now = Clock.RealTime;
        if (voice.IsTalking)
            lastSaid = now;
        if (!voice.HasCompany)
            return;
        if (voice.HearsSomebody)
            (lastHeard, owesAnswer) = (now, true);
        if (!hasGreeted)
            Say("Hello");
        else if (owesAnswer && now - lastHeard > Breath && now - lastSaid > LeastApart)
            Say("Pause");
        else if (now - Math.Max(lastHeard, lastSaid) > LongestSilence)
            Say("Silence");
    }

    void Say(string on)
    {
        (hasGreeted, owesAnswer, lastSaid) = (true, false, Clock.RealTime);
        var fitting = own.Where(row => row["On"] == on && row["Text"] != last).ToArray();
        if (fitting.Length == 0)
            return;
        var line = fitting[Dice.Random.Next(fitting.Length)];
        last = line["Text"];
        say(on, last);
    }
}
