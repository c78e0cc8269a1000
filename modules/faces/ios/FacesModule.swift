import CoreImage
import ExpoModulesCore
import Vision

/// Asks the system's own frameworks: other detectors have no build for simulators.
public class FacesModule: Module {
  public func definition() -> ModuleDefinition {
    Name("Faces")

    /// For each face its yaw, in radians, positive to the person's own left, and whether somebody on the picture smiles.
    AsyncFunction("read") { (url: URL) -> [[String: Double]] in
      // The camera writes how it was held beside the picture, which lies on its side.
      guard let picture = CIImage(contentsOf: url, options: [.applyOrientationProperty: true]) else {
        throw Exception(name: "UnreadablePicture", description: "The picture can't be read.")
      }
      let request = VNDetectFaceRectanglesRequest()
      try VNImageRequestHandler(ciImage: picture).perform([request])

      let detector = CIDetector(ofType: CIDetectorTypeFace, context: nil, options: [CIDetectorAccuracy: CIDetectorAccuracyHigh])
      let features = detector?.features(in: picture, options: [CIDetectorSmile: true]) as? [CIFaceFeature]
      let smiles = features?.contains { $0.hasSmile } ?? false

      return (request.results ?? []).map { ["yaw": $0.yaw?.doubleValue ?? 0, "smile": smiles ? 1 : 0] }
    }
  }
}
