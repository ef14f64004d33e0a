/*
 * Times a frame of a headless app while 500, 2,000 or 10,000 sprites step, and lastly that step
 * alone without a frame.
 */
using System; using Engine; using Engine.Headless;
namespace Bench;
static class Tmp {
    /// <summary>
    /// App and sprites are made once here, so the returned action holds only what recurs.
    /// </summary>
    static Action Make(int n) { App.Start(new HeadlessPlatform(720, 1440, data: "/tmp/bench/data")); var s = new Sprites(new Cells(), n); return () => { s.Step(0); App.Step(1/60f); }; }
    [Measured("tmp 500 moving")] static Action A() => Make(500);
    [Measured("tmp 2000 moving")] static Action B() => Make(2000);
    [Measured("tmp 10000 moving")] static Action C() => Make(10000);
    [Measured("tmp 10000 step only")] static Action D() { App.Start(new HeadlessPlatform(720, 1440, data: "/tmp/bench/data")); var s = new Sprites(new Cells(), 10000); App.Step(1/60f); return () => s.Step(0); }
}
