using System.Globalization;
using System.Text;
using System.Text.Json;
using Brevant.Audio;
using Engine;
using Sounds;

namespace LocalServers.Assets.Recipes;

/// <summary>Effects, music, voices and songs, played from their scores, each with the data that the game loads it by, and with mouth shapes where somebody speaks or sings.</summary>
sealed class SoundRecipe : IRecipe
{
    const int StereoBits = 112_000,
        MonoBits = 56_000;

    /// <summary>The most equal sounds at a time: more only add up to noise.</summary>
    const int MostAtOnce = 4;

    /// <summary>About how many bytes a sound of each kind has.</summary>
    const int CallSize = 15_000,
        TuneSize = 600_000,
        SongSize = 1_400_000;

    /// <summary>What screens ask for by names of their own: who says it, and what.</summary>
    static readonly (string Name, string Call)[] Calls =
    [
        ("GeneralRankUp_01_00", "Performer1_Congratulations"),
        ("GeneralRankUp_02_00", "Performer2_Congratulations"),
        ("GeneralRankUp_03_00", "Performer3_Congratulations"),
        ("GeneralRankUp_04_00", "Performer4_Congratulations"),
        ("GeneralRankUp_05_00", "Performer5_Congratulations"),
        ("GeneralRankUp_06_00", "Performer6_Congratulations"),
        ("GeneralRankUp_07_00", "Performer7_Congratulations"),
        ("GeneralRankUp_08_00", "Performer8_Congratulations"),
        ("GeneralGoGo_07_00", "Performer7_Go"),
        ("GeneralGoGo_07_01", "Performer7_Together"),
        ("GeneralGoGo_07_02", "Performer7_Great"),
        ("GeneralGoGo_07_05", "Performer7_Cheer"),
        ("GeneralGoGo_07_06", "Performer7_Wow"),
        ("GeneralJoy_07_02", "Performer7_Yay"),
        ("GeneralPraise_07_00", "Performer7_Great"),
        ("GeneralBossRush_07_00", "Performer7_Ready"),
        ("GeneralYellHalf_07_00", "Performer7_Yes"),
        ("GeneralYellUpClose_07_00", "Performer7_Wow"),
        ("GeneralYellAlmost_07_00", "Performer7_Cheer"),
        ("GeneralYellComplete_07_00", "Performer7_Tada"),
        ("QuestTimerBattleGoing_07_00", "Performer7_Go"),
        ("QuestComplete_07_00", "Performer7_Great"),
        ("QuestComplete_07_02", "Performer7_Tada"),
        ("QuestComplete_07_07", "Performer7_Yay"),
        ("GeneralFastBreak_07_00", "Performer7_Wow"),
        ("TipsFirstBattle_00_00", "Performer9_Ready"),
        ("TipsBossBattle_00_00", "Performer9_Eh"),
        ("TipsBossCounter_00_01", "Performer9_Hurry"),
        ("TipsBossCounter_00_02", "Performer9_Oops"),
    ];

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        Output.All().SelectMany(output => (Output[])[output, .. CallsOf(output)]).SelectMany(FilesOf);

    static IEnumerable<Output> CallsOf(Output output) =>
        from call in Calls
        where output.Path.EndsWith("/" + call.Call)
        select output with
        {
            Path = $"{Path.GetDirectoryName(output.Path)}/{call.Name}",
        };

    /// <summary>A sound, the data that the game loads it by, and the moves of the mouth.</summary>
    public static IEnumerable<ContentFile> FilesOf(Output output)
    {
        var name = Path.GetFileName(output.Path);
        bool isBuiltIn = IsBuiltIn(name),
            hasMouth = output.Mixer is "Voice" or "Live";
        var folder = hasMouth ? $"{output.Path}.bundle/" : Path.GetDirectoryName(output.Path) + "/";
        // Sounds of the user interface aren't compressed: they must start at once, and are short.
        yield return output.Mixer == "UISe"
            ? ContentFile.Made(
                $"{folder}{name}.wav",
                typeof(Output),
                () => WavFile.Bytes(output.Render().Sound),
                isBuiltIn
            )
            : ContentFile.Made(
                $"{folder}{name}.opus",
                typeof(Output),
                () => Opus(output.Render().Sound),
                isBuiltIn
            ) with
            {
                Size = output.Mixer switch
                {
                    "Bgm" => TuneSize,
                    "Live" => SongSize,
                    _ => CallSize,
                },
            };
        if (DataOf(output, name, (folder + name).Replace(".bundle", "")) is { } data)
            yield return new ContentFile($"{folder}{name}.json", data, () => Encoding.UTF8.GetBytes(data), isBuiltIn);
        if (hasMouth)
            yield return ContentFile.Made($"{folder}mouth.json", typeof(Output), () =>
                JsonSerializer.SerializeToUtf8Bytes(
                    output.Mouths().ToDictionary(mouth => mouth.Who, mouth => mouth.Mouth)
                )
            ) with
            {
                CanWait = true,
            };
        if (output.Sheet is { } sheet)
            yield return ContentFile.Made($"{folder}song.json", typeof(Output), () => sheet().Json()) with
            {
                CanWait = true,
            };
    }

    public static byte[] Opus(Sounds.Clip sound)
    {
        var channels = sound.IsMono ? 1 : 2;
        var samples = new float[sound.Length * channels];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (i % channels == 0 ? sound.Left : sound.Right)[i / channels];
        return OpusFile.Write(samples, channels, channels == 1 ? MonoBits : StereoBits);
    }

    /// <summary>Null for songs: lives play their clips themselves.</summary>
    static string? DataOf(Output output, string name, string clip)
    {
        if (output.Mixer == "Bgm")
            return JsonSerializer.Serialize(new { m_Id = IdOf(name), m_Clip = clip });
        return output.Mixer == "Live"
            ? null
            : JsonSerializer.Serialize(
                new
                {
                    m_Id = IdOf(name),
                    m_Clip = clip,
                    m_Group = IsMotor(name) ? nameof(AudioData.GroupTypes.TimeStretch) : output.Mixer,
                    m_CullingType = nameof(AudioData.CullingTypes.Reject),
                    m_LimitNum = MostAtOnce,
                }
            );
    }

    /// <summary>True for the motors of the robot's legs, which play faster or slower with its speed.</summary>
    static bool IsMotor(string name) => name.StartsWith("SE_") && RobotRecipe.Motors.Contains((SoundId.SE)IdOf(name));

    /// <summary>The number in a sound's name; 0 for voices, which have none.</summary>
    static uint IdOf(string name) =>
        uint.TryParse(name[(name.IndexOf('_') + 1)..], CultureInfo.InvariantCulture, out var id) ? id : 0;

    static bool IsBuiltIn(string name) =>
        name.StartsWith("SE_") && AudioUtility.IsBuildIn((SoundId.SE)IdOf(name))
        || name.StartsWith("BGM_") && AudioUtility.IsBuildInBgm((SoundId.BGM)IdOf(name));
}
