using System.Text.Json;
using System.Text.Json.Serialization;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>
/// Faults that the server makes on purpose, so that one sees how the game copes with them: the file `troubles.json` in the servers' data folder.
/// It is read again whenever it changes.
/// </summary>
sealed class Troubles(string dataFolder)
{
    /// <summary>The service hasn't begun yet: the title shows its news.</summary>
    public bool NotStarted { get; private set; }

    public bool RegistrationStopped { get; private set; }

    public bool RecommendUpdate { get; private set; }

    /// <summary>One line that all games show as long as it stands there.</summary>
    public string? Notice { get; private set; }

    /// <summary>What has become of the live that is on air: `Error`, or `Discontinued`.</summary>
    public LiveStatusState? Live { get; private set; }

    static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter() },
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    readonly string file = Path.Combine(dataFolder, "troubles.json");
    readonly Lock reading = new();
    DateTime read;
    Trouble[] requests = [];

    /// <summary>The trouble that a request to the path meets now. Each counts how often it still happens.</summary>
    public Trouble? For(string path)
    {
        lock (reading)
        {
            Read();
            var trouble = Array.Find(requests, trouble => trouble.Times > 0 && path.StartsWith(trouble.Path));
            if (trouble is not null)
                trouble.Times--;
            return trouble;
        }
    }

    void Read()
    {
        var written = File.GetLastWriteTimeUtc(file);
        if (written == read)
            return;
        read = written;
        All all;
        try
        {
            all = File.Exists(file) ? JsonSerializer.Deserialize<All>(File.ReadAllText(file), Options)! : new All();
        }
        catch (JsonException error)
        {
            Console.Error.WriteLine($"{file} can't be read, so all stays as it was: {error.Message}");
            return;
        }
        NotStarted = all.NotStarted;
        RegistrationStopped = all.RegistrationStopped;
        RecommendUpdate = all.RecommendUpdate;
        Notice = all.Notice;
        Live = all.Live;
        requests = all.Requests;
    }

    sealed class All
    {
        public bool NotStarted { get; set; }
        public bool RegistrationStopped { get; set; }
        public bool RecommendUpdate { get; set; }
        public string? Notice { get; set; }
        public LiveStatusState? Live { get; set; }
        public Trouble[] Requests { get; set; } = [];
    }
}

sealed class Trouble
{
    /// <summary>The beginning of the paths that meet it.</summary>
    public string Path { get; set; } = "/";

    public int Times { get; set; } = int.MaxValue;

    /// <summary>Milliseconds.</summary>
    public int Late { get; set; }

    /// <summary>An HTTP status in place of the answer.</summary>
    public int? Status { get; set; }

    /// <summary>An `ErrorType` in place of the answer; 1000 asks for an update.</summary>
    public int? Error { get; set; }

    /// <summary>An answer that nobody can read.</summary>
    public bool Garbled { get; set; }

    /// <summary>The connection ends in the middle of a file.</summary>
    public bool Cut { get; set; }

    /// <summary>What is sent in place of the answer; null when it is only late.</summary>
    public Reply? Reply()
    {
        if (Garbled)
            return new Reply(200, [0xC1]);
        if (Error is { } type)
            return Game.Reply.Refused(
                new Refusal((ErrorType)type, "わざとのエラーです。\\n町は元気です。", code: type, title: "練習")
            );
        return Status is { } status ? Game.Reply.Failure(status, "on purpose") : null;
    }
}
