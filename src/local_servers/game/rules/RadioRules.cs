using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The radio of the walk: a new programme after each episode, one for each region, and now and then an old one again.</summary>
static class RadioRules
{
    /// <summary>How long a programme isn't sent again; in the meantime there is music.</summary>
    static readonly TimeSpan Rest = TimeSpan.FromMinutes(10);

    public static void AddTo(Rules rules)
    {
        rules.Add<MapGetRadioDataRequest, MapGetRadioDataResponse>((call, _, _) => SendNext(call));
        rules.Add<RadioChangeControlRequest, RadioChangeControlResponse>(
            (call, request, _) => call.Save(new RadioSwitch { IsOn = request.IsPlay })
        );
    }

    public static bool IsOn(Call call) => call.Find<RadioSwitch>() is { IsOn: true };

    /// <summary>What nobody has heard yet comes first, then what was heard longest ago.</summary>
    static void SendNext(Call call)
    {
        var region = Array
            .Find(call.Master.Tables.PrefectureInfoList, info => info.AreaType == Quests.Prefecture(call))
            ?.RegionType;
        var next = call
            .Master.Programmes.Where(programme =>
                Story.EpisodesOver(call) >= programme.Episode
                && (programme.Region is null || programme.Region == region)
            )
            .Select(programme => (programme, Heard: call.Find<ProgrammeHeard>(programme.AssetPath)?.At ?? default))
            .OrderBy(programme => programme.Heard)
            .ThenBy(programme => programme.programme.Region is null)
            .FirstOrDefault();
        if (next.programme is null || call.Since(next.Heard) < Rest)
            return;
        call.Tell(
            new Radio
            {
                AssetPath = next.programme.AssetPath,
                Category = next.programme.Region is null ? RadioCategory.Default : RadioCategory.Local,
            }
        );
        call.Save(new ProgrammeHeard { At = call.Now }, next.programme.AssetPath);
    }

    [Serializable]
    class RadioSwitch
    {
        public bool IsOn;
    }

    [Serializable]
    class ProgrammeHeard
    {
        public DateTime At;
    }
}
