using SkiaSharp;

namespace WindingKeep.Engine;

static class Looks
{
    static readonly SKColorFilter?[] filters =
    [
        null,
        SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcATop),
        SKColorFilter.CreateBlendMode(new SKColor(0x733FD3F2), SKBlendMode.SrcATop),
        SKColorFilter.CreateColorMatrix([.2f, .3f, .1f, 0, .12f, .2f, .3f, .1f, 0, .12f, .22f, .33f, .12f, 0, .18f, 0, 0, 0, 1, 0]),
        SKColorFilter.CreateBlendMode(new SKColor(0x66FF5A2E), SKBlendMode.SrcATop),
        SKColorFilter.CreateBlendMode(new SKColor(0xA02D1B45), SKBlendMode.SrcIn),
    ];

    public static SKColorFilter? Filter(Look look) => filters[(int)look];
}
