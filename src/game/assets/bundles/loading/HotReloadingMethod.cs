/*
 * Puts a proxy's answer in front of another loading method. LoadingImpl polls the proxy; without a
 * usable bundle it builds the inner method and drives it with its own steps. Both work on the same
 * Info, so either one's outcome reaches the same request.
 */
using System.Collections;

namespace Quorix.AssetBundles;

/// <summary>Asks a developer's tool for the bundle first; when it has none or keeps silent, the usual method follows.</summary>
public sealed class HotReloadingMethod(IBundleRequestProxy proxy, Func<LoadingMethod> innerGenerator) : LoadingMethod
{
    const double AnswerSeconds = 60;

    readonly IBundleRequestProxy m_Proxy = proxy;
    readonly Func<LoadingMethod> m_InnerGenerator = innerGenerator;
    LoadingMethod? m_Inner;

    public override bool IsDownloading => m_Inner?.IsDownloading ?? false;

    public override IDisposable? GetDisposable() => m_Inner?.GetDisposable();

    protected override IEnumerator LoadingImpl()
    {
        var answer = m_Proxy.RequestBundle(Name);
        var start = Clock.RealTime;
        // An answer that is still open after 60 seconds of real time counts as none.
        while (!answer.Completed && Clock.RealTime - start < AnswerSeconds)
            yield return null;
        if (answer.Succeeded && Bundle.FromMemory(answer.Value) is { } bundle)
        {
            SetBundle(bundle);
            yield break;
        }
        // Made only now, so until then there is nothing to abort or dispose.
        m_Inner = m_InnerGenerator();
        m_Inner.Start(Info);
        while (!m_Inner.Update())
            yield return null;
    }

    protected override IEnumerator? AbortImpl() => m_Inner?.Abort();
}
