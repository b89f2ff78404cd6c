using Brevant.Net;

namespace LocalServers.Game;

/// The radio of the walk: a new programme after each episode, and now and then an old one again.
static class RadioRules
{
    /// Until then a programme isn't sent again; in the meantime there is music.
    static readonly TimeSpan Rest = TimeSpan.FromMinutes(10);

    public static void AddTo(Rules rules)
    {
        rules.Add<MapGetRadioDataRequest, MapGetRadioDataResponse>((call, _, _) => SendNext(call));
        rules.Add<RadioChangeControlRequest, RadioChangeControlResponse>(
            (call, request, _) => call.Save(new Radio { IsOn = request.IsPlay })
        );
    }

    public static bool IsOn(Call call) => call.Find<Radio>() is { IsOn: true };

    /// What nobody has heard yet comes first, then what was heard longest ago.
    static void SendNext(Call call)
    {
        var next = call
            .Master.Programmes.Where(programme => Story.EpisodesOver(call) >= programme.Episode)
            .Select(programme => (programme, Heard: call.Find<Heard>(programme.AssetPath)?.At ?? default))
            .OrderBy(programme => programme.Heard)
            .First();
        if (call.Now - next.Heard < Rest)
            return;
        call.Tell(new Brevant.Net.Radio { AssetPath = next.programme.AssetPath, Category = RadioCategory.Default });
        call.Save(new Heard { At = call.Now }, next.programme.AssetPath);
    }

    [Serializable]
    class Radio
    {
        public bool IsOn;
    }

    [Serializable]
    class Heard
    {
        public DateTime At;
    }
}
