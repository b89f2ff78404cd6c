/*
 * Samples byte counters and appends them to a CSV file in the data folder. Update does nothing
 * until IsEnable is set and the interval has passed; then it takes two snapshots with itself as
 * the recorder. BeginCategory notes the category, RecordLong passes matching values to the entries
 * of m_Values, and Update finally writes these as a row. The snapshots have to come before the
 * row, which would otherwise hold old numbers.
 */
using System.Globalization;
using Quorix.Diagnostics;

namespace Brevant.Debugs;

/// <summary>Writes how much is sent and received as a table, a row each second, while its owner updates it each frame.</summary>
public sealed class APIDiagnosticsWriter : ISnapshotRecorder
{
    const string RootPath = "TraficProfile";
    const string Extension = ".csv";
    const float Interval = 1;

    /// <summary>Off by default.</summary>
    public static bool IsEnable;

    /// <summary>
    /// Header and rows both walk this array, so its order is the order of the columns, two for each
    /// entry.
    /// </summary>
    readonly DerivativeLong[] m_Values =
    [
        new("API Send Bytes", "network-manager", "SendAllBytes"),
        new("API Recv Bytes", "network-manager", "RecvAllBytes"),
        new("File Download Bytes", "file-downloader", "TotalDownloadBytes"),
    ];
    readonly string m_FilePath = Path.Combine(
        Directory.CreateDirectory(Path.Combine(Device.DataFolder, RootPath)).FullName,
        LogCache.Name + Extension
    );
    string m_CurrentCategory = "";
    double m_LatestWriteTime;
    long m_SamplingCount;

    public void Update()
    {
        if (!IsEnable || Clock.RealTime - m_LatestWriteTime < Interval)
            return;
        m_LatestWriteTime = Clock.RealTime;
        PerfSnapshot.Take("network-manager", this);
        PerfSnapshot.Take("file-downloader", this);
        // The count rises even when the row can't be written, so a lost row shows as a gap in the
        // numbers.
        m_SamplingCount++;
        try
        {
            // Checked for each row, so the header comes back if the file is removed while the game
            // runs.
            if (!File.Exists(m_FilePath))
                AppendRow("", m_Values.SelectMany(value => new[] { value.Label + "(Total)", value.Label + "(/sec)" }));
            AppendRow(
                m_SamplingCount.ToString(CultureInfo.InvariantCulture),
                m_Values.SelectMany(value => new[] { value.TotalValue.ToString(), value.Value.ToString() })
            );
        }
        catch (IOException)
        {
            // An error loses a row, but doesn't stop the game.
        }
    }

    public void BeginCategory(string category) => m_CurrentCategory = category;

    public void EndCategory() { }

    public void RecordInt(string identifier, string displayName, int val) { }

    public void RecordFloat(string identifier, string displayName, float val) { }

    public void RecordDouble(string identifier, string displayName, double val) { }

    public void RecordString(string identifier, string displayName, string val) { }

    public void RecordLong(string identifier, string displayName, long val)
    {
        foreach (var value in m_Values)
            if (value.Category == m_CurrentCategory && value.Identifier == identifier)
                value.Update(val);
    }

    void AppendRow(string first, IEnumerable<string> cells) =>
        File.AppendAllText(
            m_FilePath,
            $"{first},{string.Concat(cells.Select(cell => cell + ","))}{Environment.NewLine}"
        );

    /// <summary>A counter, and how much it grew since the last row.</summary>
    sealed class DerivativeLong(string label, string category, string identifier)
    {
        public readonly string Label = label,
            Category = category,
            Identifier = identifier;
        public long TotalValue { get; private set; }
        public long Value { get; private set; }

        public void Update(long value)
        {
            // Needs the old total, so it comes first: 1000 and then 1500 give a Value of 500. The
            // first update counts from 0 and gives the whole total.
            Value = value - TotalValue;
            TotalValue = value;
        }
    }
}
